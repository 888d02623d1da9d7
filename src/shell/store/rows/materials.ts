import type { Id, Value } from '../records';

/** An employee as the employee selects answer it. Saved rows also carry the form's assignment id and primary flag. */
export type EmployeeRow = {
  EmployeeIDPK: Id | null;
  FirstName: string | null;
  LastName: string | null;
  DepartmentName: string | null;
  DesignationName: string | null;
  [column: string]: Value;
};

/** The first name, and an empty cell for the remove button. */
export type EmployeeTableRow = readonly [firstName: string, remove: ''];

/** A material of the stock catalogue. The rows of a single store location carry the id in `MaterialID`. */
export type MaterialStockRow = {
  MaterialIDPK?: Id | null;
  MaterialID?: Id | null;
  MaterialCode: string | null;
  MaterialName: string | null;
  CurrentStock: Id | null;
  StorageLocation: string | null;
  StockStatus: string | null;
  MATUOMID?: Id | null;
  [column: string]: Value;
};

/** A material that was added on the phone and is not requested yet. */
export type MaterialRequestItem = {
  MaterialCode: string | null;
  MaterialName: string | null;
  Quantity: string;
  AvailableQty: Id | null;
  StorageLocation: string | null;
  StockStatus: string | null;
  MaterialIDPK: Id;
  MATUOMID?: Id | null;
};

/** A material of the work order's existing request. */
export type RequestedMaterialRow = {
  MaterialRequestIDPK: Id;
  MaterialCode: string | null;
  MaterialName: string | null;
  MRRequestedQuantity: Id | null;
  CurrentStock: Id | null;
  ProStoreName: string | null;
};

/** Code, name, quantity, stock, store and status; rows that can be deleted have an empty seventh cell. */
export type MaterialTableRow = readonly Value[];
