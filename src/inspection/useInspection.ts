import { useWork, type WorkName } from '@/capture/currentWork/work';
import { useFields } from '@/shell/store';
import { isPositive } from '@/shell/store/compare';
import type { InspectionWorkOrderRow } from '@/shell/store/records';

import type { InspectionKind } from './kind';

const noRow: InspectionWorkOrderRow = {};

export const noOwner = 'This inspection has no asset record. Please contact your admin.';

/** An inspection without its asset record still needs a key of its own. */
export const workName = ({ name }: InspectionKind, row: InspectionWorkOrderRow): WorkName => ({
  module: name,
  key: row.DSMCreationAssetIDPK || `number ${String(row.DSMWorkOrder ?? '')}`,
});

/** The inspection that was chosen in the list, as the current work. */
export function useInspection(kind: InspectionKind) {
  const { name, fields, unsentEntries, readings } = kind;
  const [row = noRow] = useFields(fields.selected)[fields.selected];
  const number = String(row.DSMWorkOrder ?? '');
  const owner = row.DSMCreationAssetIDPK;
  const hasOwner = isPositive(owner);
  // An inspection needs no claim: its row already has the record that owns the photos and the signature.
  const claim = async () => {
    if (!hasOwner) throw new Error(noOwner);
    return owner;
  };
  const work = useWork({
    ...workName(kind, row),
    claim,
    areUnsent: (entries, inspection) => unsentEntries.some((field) => entries[field]) || readings?.areUnsent(entries, inspection) === true,
  });
  return { row, work, hasOwner, title: `${name} - ${number}` };
}
