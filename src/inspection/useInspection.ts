import { useWork } from '@/capture/currentWork/work';
import { useFields } from '@/shell/store';
import { isPositive } from '@/shell/store/compare';
import type { InspectionWorkOrderRow } from '@/shell/store/records';

import type { InspectionKind } from './kind';

const noRow: InspectionWorkOrderRow = {};

export const noOwner = 'This inspection has no asset record. Please contact your admin.';

/**
 * The inspection that was chosen in the list, as the current work. Opening another one clears everything captured
 * for this one; opening the same one again keeps it.
 */
export function useInspection({ name, fields }: InspectionKind) {
  const [row = noRow] = useFields(fields.selected)[fields.selected];
  const number = String(row.DSMWorkOrder ?? '');
  const owner = row.DSMCreationAssetIDPK;
  const hasOwner = isPositive(owner);
  // An inspection needs no claim: its row already has the record that owns the photos and the signature.
  const claim = async () => {
    if (!hasOwner) throw new Error(noOwner);
    return owner;
  };
  const work = useWork({ module: name, key: owner || `number ${number}`, claim });
  return { row, work, hasOwner, title: `${name} - ${number}` };
}
