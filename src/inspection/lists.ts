import { cdispatch, getState } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { InspectionWorkOrderRow } from '@/shell/store/records';

import type { InspectionKind } from './kind';

export const isOpen = ({ WOStatus }: InspectionWorkOrderRow): boolean => WOStatus === 'OPEN';
export const isClosed = ({ WOStatus }: InspectionWorkOrderRow): boolean => WOStatus === 'CLOSED';

export function storeLists({ fields }: InspectionKind, rows: readonly InspectionWorkOrderRow[]): void {
  cdispatch({ type: fields.all, payload: rows });
  cdispatch({ type: fields.open, payload: rows.filter(isOpen) });
  cdispatch({ type: fields.closed, payload: rows.filter(isClosed) });
}

/** The list shows its earlier rows until the answer comes, and must not offer an uploaded inspection a second time. */
export function closeInLists(kind: InspectionKind, { DSMCreationAssetIDPK: id }: InspectionWorkOrderRow): void {
  const rows = getState()[kind.fields.all].map((row) => (sameId(row.DSMCreationAssetIDPK, id) ? { ...row, WOStatus: 'CLOSED' } : row));
  storeLists(kind, rows);
}
