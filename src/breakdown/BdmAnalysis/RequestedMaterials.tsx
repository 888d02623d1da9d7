/*
 * Loads the material requests of one complaint into the store's `AddingMaterial` field and takes
 * the card's number from there, not from a local copy of the answer.
 */
import { useState } from 'react';

import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import { cdispatch, useFields, useWatch } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import { loadMaterialRequests } from '@/steps/materials/loadMaterialRequests';
import { MaterialsCard } from '@/steps/materials/MaterialsCard';

/** The card with the number of requested materials. It reloads whenever the materials screen closes. */
export function RequestedMaterials({ complaintId }: { complaintId: Id }) {
  const { AddingMaterial } = useFields('AddingMaterial');
  const [hasFailed, setHasFailed] = useState(false);
  const startRequest = useLatestRequest();

  useWatch(['MaterialReload'], async () => {
    const isLatest = startRequest();
    const { ok, rows } = await loadMaterialRequests(complaintId, '1');
    // An answer overtaken by a newer request is dropped here, before it can change the flag or the
    // store.
    if (!isLatest()) return;
    setHasFailed(!ok);
    if (ok && rows.length > 0) cdispatch({ type: 'AddingMaterial', payload: rows });
  });

  // After a failed load with nothing stored, the count is left undefined instead of 0; with 3 rows
  // stored it still shows 3.
  return <MaterialsCard title="Add material" count={hasFailed && AddingMaterial.length === 0 ? undefined : AddingMaterial.length} />;
}
