import type { Value } from './records';

const plain = (id: Value) => String(id ?? '').replace(/^"(.*)"$/, '$1');

/** Compares ids given as numbers, strings or stored JSON strings. */
export const sameId = (one: Value, other: Value): boolean => plain(one) !== '' && plain(one) === plain(other);

/** False for undefined, null and the empty string. */
export const hasValue = <Given>(value: Given): value is NonNullable<Given> => value !== undefined && value !== null && value !== '';

/** Whether an id is set: true for 15 and "15", false for 0, "0" and undefined. */
export const isPositive = (id: unknown): boolean => Number(id) > 0;
