import type { Id, Value } from '../records';

/** Breakdown or preventive work orders. */
export type ClosedModule = 'BDM' | 'PPM';

/** The dates are local time, "yyyy-MM-dd HH:mm:ss". */
export type ClosedWorkOrderSearch = { Contract: Id; Location: Id; FromDate: string; ToDate: string };

/** A closed work order. The other columns depend on its module. */
export type AcknowledgeWorkOrderRow = {
  /** The work record that owns the work order's pictures, and that record's form. */
  TransactionID?: Id | null;
  ModFormID?: Id | null;
  Checked?: boolean;
  [column: string]: Value;
};
