/*
 * Shows how many materials belong to the current work order. The count comes from the store, and a
 * load on mount refreshes the stored part of it.
 */
import { useState } from 'react';

import { currentWork } from '@/capture/currentWork/work';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import { loadMaterialRequests } from '@/steps/materials/loadMaterialRequests';
import { MaterialsCard } from '@/steps/materials/MaterialsCard';

/** Only a work order that was started before can have a material request. Resolves with false if the load failed. */
async function LoadMaterialRequests(): Promise<boolean> {
  const { SelectedCCmComplaint, WOStartTime } = getState();
  const [row] = SelectedCCmComplaint;
  if (!hasValue(row?.PPMCreationTechAddOnIDPK)) return true;
  // Remembered before the wait. If another work order is current when the answer arrives, its rows
  // are dropped, so that they are not counted for the wrong one.
  const work = currentWork();
  const { ok, rows } = await loadMaterialRequests(row.PPMCreationAssetIDPK, '2', { p9: WOStartTime });
  if (!ok || work !== currentWork()) return ok;
  if (rows.length > 0) cdispatch({ type: 'AddedMaterialLength', payload: rows.length });
  return true;
}

export function Materials() {
  const { AddingMaterial, AddedMaterialLength } = useFields('AddingMaterial', 'AddedMaterialLength');
  const [hasFailed, setHasFailed] = useState(false);
  useWatch([], async () => setHasFailed(!(await LoadMaterialRequests())));
  // Materials being added take precedence over the stored count: 2 being added and 5 stored gives
  // 2, none being added gives 5.
  const count = AddingMaterial.length || AddedMaterialLength;
  // After a failed load a count of 0 is passed as undefined, because it would claim that there are
  // none. A count of 3 still stands.
  return <MaterialsCard title="Add Material" count={hasFailed && !Number(count) ? undefined : count} />;
}
