/*
 * Turns materials from one shape into the next: a picked stock row into a request item, and items
 * or the server's request rows into table rows. The table reads its cells by position, so the
 * builders here must keep the same order: code, name, quantity, stock, store, status. The two
 * store functions write such rows to `AddingMaterial`, each replacing what was there.
 */
import { cdispatch } from '@/shell/store';
import type { MaterialRequestItem, MaterialStockRow, MaterialTableRow, RequestedMaterialRow } from '@/shell/store/rows/materials';

export function itemOf(picked: MaterialStockRow, Quantity: string): MaterialRequestItem {
  const { MaterialCode, MaterialName, CurrentStock: AvailableQty, StorageLocation, StockStatus, MATUOMID } = picked;
  // With `||` an id of 0 or an empty string also falls through to `MaterialID`, and then to an
  // empty string.
  const MaterialIDPK = picked.MaterialIDPK || picked.MaterialID || '';
  return { MaterialCode, MaterialName, Quantity, AvailableQty, StorageLocation, StockStatus, MaterialIDPK, MATUOMID };
}

/**
 * `end` supplies the cells after the store: the status, and optionally the one that makes a row
 * deletable.
 */
const rowsOf = (items: readonly MaterialRequestItem[], ...end: string[]): MaterialTableRow[] =>
  items.map((item) => [item.MaterialCode, item.MaterialName, item.Quantity, item.AvailableQty, item.StorageLocation, ...end]);

/**
 * The trailing empty string is that seventh cell; without it these rows would lose their delete
 * button.
 */
export const editableRows = (items: readonly MaterialRequestItem[]) => rowsOf(items, 'Yet To Request', '');
export const sentRows = (items: readonly MaterialRequestItem[]) => rowsOf(items, 'MR Raised');

/** Writes the added materials to the store, where the work order's pages count them. */
export const storeAddedMaterials = (items: readonly MaterialRequestItem[]): void =>
  cdispatch({ type: 'AddingMaterial', payload: editableRows(items) });

/** Writes the work order's existing request to the store, and returns its table rows. */
export function storeRequestedMaterials(requested: readonly RequestedMaterialRow[]): readonly MaterialTableRow[] {
  const rows = requested.map((row): MaterialTableRow => [
    row.MaterialCode,
    row.MaterialName,
    row.MRRequestedQuantity,
    row.CurrentStock,
    row.ProStoreName,
    'Material Requested',
  ]);
  // The id comes from the last row: for rows of requests 7, 7 and 9 it is 9. An empty list stores
  // an empty string, which stands for no request.
  cdispatch({ type: 'MaterialrequestedID', payload: requested.at(-1)?.MaterialRequestIDPK ?? '' });
  cdispatch({ type: 'AddingMaterial', payload: rows });
  return rows;
}
