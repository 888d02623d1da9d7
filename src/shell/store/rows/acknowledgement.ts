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

/** The customer's signature while an acknowledgement is submitted. It belongs to the first of the work orders. */
export type AcknowledgementSignatureRecord = {
  ComplaintID: Id;
  ComplaintNO: string;
  Filename: string;
  Signname: string;
  Base64: string;
  ImgCode: string;
  ModFormID: Id;
  AdminImageIDPK: Id | null;
  ShowListedWOModule: ClosedModule;
};
