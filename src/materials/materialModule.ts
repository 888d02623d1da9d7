import type { Pending } from '@/capture/currentWork/pending';
import { pendingSaves } from '@/capture/currentWork/work';
import { openRoute, goBack } from '@/shell/navigation';
import type { Slots } from '@/shell/service';
import { cdispatch, getState } from '@/shell/store';
import type { Value, WorkOrderRow } from '@/shell/store/records';
import { NewReloadToken } from '@/shell/store/reloadToken';
import type { MaterialModuleCode } from '@/steps/materials/loadMaterialRequests';

/** What differs between the materials of a breakdown and those of a preventive work order. */
type MaterialModule = {
  code: MaterialModuleCode;
  keyColumn: string;
  headerSlots(row: WorkOrderRow): Slots;
  linkKind: string;
  leave(): void;
  /** Updates the count on the work order's page: the user may have left the materials screen before the request was finished. */
  onRequested(count: number): void;
};

const breakdown: MaterialModule = {
  code: '1',
  keyColumn: 'ComplaintIDPK',
  headerSlots: (row) => ({ p11: row.ComplaintNo ?? null, p14: '1', p24: '1', p51: '1' }),
  linkKind: 'TAVROCCMMATERIALINSERT',
  leave: goBack,
  onRequested: () => cdispatch({ type: 'MaterialReload', payload: NewReloadToken() }),
};

const preventive: MaterialModule = {
  code: '2',
  keyColumn: 'PPMCreationAssetIDPK',
  headerSlots: (row) => ({ p11: row.WorkOrder ?? null, p14: null, p24: '', p51: '0' }),
  linkKind: 'TAVROPPMMATERIALINSERT',
  leave: () => openRoute('PPMDetails'),
  onRequested: (count) => cdispatch({ type: 'AddedMaterialLength', payload: count }),
};

/** A work order as the material screens see it. `name` is unique across both modules. */
export type MaterialOrder = { module: MaterialModule; row: WorkOrderRow; key: Value; name: string; pending: Pending };

export function currentOrder(): MaterialOrder {
  const { ExecuText, SelectedCCmComplaint } = getState();
  const module = ExecuText === 'Ppmlist' ? preventive : breakdown;
  const [row = {}] = SelectedCCmComplaint;
  const key = row[module.keyColumn] ?? '0';
  return { module, row, key, name: `${module.code}/${key}`, pending: pendingSaves() };
}

export const isCurrentOrder = ({ name }: MaterialOrder): boolean => currentOrder().name === name;
