import type { Value } from '../records';

/** A checklist line as the service sent it, with the technician's entries written into its columns. */
export type ChecklistRow = Readonly<Record<string, Value>>;
