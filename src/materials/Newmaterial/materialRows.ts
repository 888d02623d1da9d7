import { cdispatch } from '@/shell/store';
import type { MaterialRequestItem, MaterialStockRow, MaterialTableRow, RequestedMaterialRow } from '@/shell/store/rows/materials';

export function itemOf(picked: MaterialStockRow, Quantity: string): MaterialRequestItem {
  const { MaterialCode, MaterialName, CurrentStock: AvailableQty, StorageLocation, StockStatus, MATUOMID } = picked;
  const MaterialIDPK = picked.MaterialIDPK || picked.MaterialID || '';
  return { MaterialCode, MaterialName, Quantity, AvailableQty, StorageLocation, StockStatus, MaterialIDPK, MATUOMID };
}

/** Writes the added materials to the store's three tables, which differ only in their status. */
export function storeAddedMaterials(items: readonly MaterialRequestItem[]): void {
  const rows = (...end: string[]): MaterialTableRow[] =>
    items.map((item) => [item.MaterialCode, item.MaterialName, item.Quantity, item.AvailableQty, item.StorageLocation, ...end]);
  cdispatch({ type: 'SelectedArray', payload: rows('Yet To Request', '') });
  cdispatch({ type: 'SelectedArray1', payload: rows('MR Raised') });
  cdispatch({ type: 'SelectedArray2', payload: rows('Material Requested') });
  cdispatch({ type: 'AddingMaterial', payload: rows('Yet To Request', '') });
}

/** Writes the work order's existing request to the store. */
export function storeRequestedMaterials(requested: readonly RequestedMaterialRow[]): void {
  const rows = requested.map((row): MaterialTableRow => [
    row.MaterialCode,
    row.MaterialName,
    row.MRRequestedQuantity,
    row.CurrentStock,
    row.ProStoreName,
    'Material Requested',
  ]);
  cdispatch({ type: 'matrequested', payload: true });
  cdispatch({ type: 'SelectedArray2', payload: rows });
  cdispatch({ type: 'SelectedMaterial', payload: [] });
  cdispatch({ type: 'MaterialrequestedID', payload: requested.at(-1)?.MaterialRequestIDPK ?? '' });
  cdispatch({ type: 'AddingMaterial', payload: rows });
}
