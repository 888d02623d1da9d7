import type { OneOrEmpty } from '@/shell/store/rows/auditing';

/** The record that a store field holds, if any. The empty list that stands for none is truthy. */
export const recordIn = <Row>(field: OneOrEmpty<Row>): Row | undefined => (Array.isArray(field) ? undefined : (field as Row));
