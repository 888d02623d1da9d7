import { openRoute, goBack } from '@/shell/navigation';
import type { Slots } from '@/shell/service';
import { getState } from '@/shell/store';
import type { Value, WorkOrderRow } from '@/shell/store/records';
import type { MaterialModuleCode } from '@/steps/materials/loadMaterialRequests';

/** What differs between the materials of a breakdown and those of a preventive work order. */
type MaterialModule = {
  code: MaterialModuleCode;
  keyColumn: string;
  headerSlots(row: WorkOrderRow): Slots;
  linkKind: string;
  leave(): void;
};

const breakdown: MaterialModule = {
  code: '1',
  keyColumn: 'ComplaintIDPK',
  headerSlots: (row) => ({ p11: row.ComplaintNo ?? null, p14: '1', p24: '1', p51: '1' }),
  linkKind: 'TAVROCCMMATERIALINSERT',
  leave: goBack,
};

const preventive: MaterialModule = {
  code: '2',
  keyColumn: 'PPMCreationAssetIDPK',
  headerSlots: (row) => ({ p11: row.WorkOrder ?? null, p14: null, p24: '', p51: '0' }),
  linkKind: 'TAVROPPMMATERIALINSERT',
  leave: () => openRoute('PPMDetails'),
};

/** A work order as the material screens see it. `name` is unique across both modules. */
export type MaterialOrder = { module: MaterialModule; row: WorkOrderRow; key: Value; name: string };

export function currentOrder(): MaterialOrder {
  const { ExecuText, SelectedCCmComplaint } = getState();
  const module = ExecuText === 'Ppmlist' ? preventive : breakdown;
  const [row = {}] = SelectedCCmComplaint;
  const key = row[module.keyColumn] ?? '0';
  return { module, row, key, name: `${module.code}/${key}` };
}

export const isCurrentOrder = ({ name }: MaterialOrder): boolean => currentOrder().name === name;
