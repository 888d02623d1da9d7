import { currentWork } from '@/capture/currentWork/work';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import { loadMaterialRequests } from '@/steps/materials/loadMaterialRequests';
import { MaterialsCard } from '@/steps/materials/MaterialsCard';

/** Only a work order that was started before can have a material request. */
async function LoadMaterialRequests() {
  const { SelectedCCmComplaint, WOStartTime } = getState();
  const [row] = SelectedCCmComplaint;
  if (!hasValue(row?.PPMCreationTechAddOnIDPK)) return;
  const work = currentWork();
  const { ok, rows } = await loadMaterialRequests(row.PPMCreationAssetIDPK, '2', { p9: WOStartTime });
  if (!ok || work !== currentWork()) return;
  cdispatch({ type: 'matrequested', payload: rows.length > 0 });
  if (rows.length > 0) cdispatch({ type: 'AddedMaterialLength', payload: rows.length });
}

export function Materials() {
  const { AddingMaterial, AddedMaterialLength } = useFields('AddingMaterial', 'AddedMaterialLength');
  useWatch([], LoadMaterialRequests);
  return <MaterialsCard title="Add Material" count={AddingMaterial.length || AddedMaterialLength} />;
}
