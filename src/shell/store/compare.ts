import type { Value } from './records';

const plain = (id: Value) => String(id ?? '').replace(/^"(.*)"$/, '$1');

/** Whether two ids are the same, be they numbers, texts or the JSON text in which the device store keeps them. */
export const sameId = (one: Value, other: Value): boolean => plain(one) !== '' && plain(one) === plain(other);

/** Whether the service gave a value at all: missing, null and the empty text all mean none. */
export const hasValue = <Given>(value: Given): value is NonNullable<Given> => value !== undefined && value !== null && value !== '';

/** Whether an id names something: 15 and "15" do, 0, "0" and a missing one don't. */
export const isPositive = (id: unknown): boolean => Number(id) > 0;
