import { readStored } from '@/platform/storage';
import { commonSelect, formSelect, positional, post, type Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import type { Id, WorkOrderRow } from '@/shell/store/records';
import type { EmployeeRow } from '@/shell/store/rows/materials';

import { stageNumber, type Stage } from '../breakdownStage';
import type { PlaceKind } from './contents';

/** The codes for accepting, declining and forwarding a breakdown work order. */
const actions = { accept: 1, deny: 2, forward: 3 } as const;

/** This query takes the stage in the user-group slot. `EMPACCPT` 0 means that someone else has the work order. */
export const answerWorkOrder = (row: WorkOrderRow, stage: Stage, action: keyof typeof actions, remarks: string | null = null) =>
  commonSelect<{ EMPACCPT: Id }>(
    'EMPACCPT',
    { p1: row.ComplaintIDPK ?? '0', p2: actions[action], p6: remarks },
    { keys: { group: stageNumber[stage] } },
  );

export const saveStatus = (row: WorkOrderRow, remarks: string) =>
  commonSelect('CCMStatusUpdate', { p1: row.ComplaintIDPK ?? '0', p2: '', p6: remarks });

/** `AlreadyInserted` 1: the analysis has been completed already. */
export const checkAnalysisStage = (row: WorkOrderRow) =>
  commonSelect<{ AlreadyInserted: Id }>('ANALYSISSTAGECHECKING', { p1: row.ComplaintIDPK ?? '0' });

export const technicians = (row: WorkOrderRow, stage: Stage): Promise<Answer<EmployeeRow>> =>
  formSelect(
    297,
    'TAVROCCMTECHCOUNT',
    { p10: String(stageNumber[stage]), p13: '0', p14: '0', p21: row.ComplaintIDPK ?? 0, p22: '1' },
    { size: 1000 },
  );

export const auditors = (): Promise<Answer<EmployeeRow>> =>
  formSelect(867, 'RMEMPCOUNT', { p6: false, p9: undefined, p13: '0', p14: '0', p22: '1' }, { size: 1000, path: 'FP867S3' });

/** Makes a technician the primary employee of a stage of the work order. */
export async function saveForward(row: WorkOrderRow, stage: Stage, technician: EmployeeRow, remarks: string) {
  const user = await readStored('UserID');
  const now = formatDateTime();
  const record = positional([
    '0', // a new row
    null,
    '1', // the primary employee
    null,
    null,
    String(stageNumber[stage]),
    '1',
    null,
    null,
    null,
    null,
    null,
    null,
    '0', // not a draft
    remarks,
    technician.EmployeeIDPK ?? null,
    row.ComplaintIDPK ?? '0',
    '1', // active
    '0', // not deleted
    user,
    now,
    user,
    now,
  ]);
  return post<{ IDPK: Id }>('FP297S1/', { data: [record] });
}

export const assignAudit = (row: WorkOrderRow, employee: Id | null) =>
  commonSelect(
    'AUTOSTAFFASSIGNMENTFA',
    { p1: row.RMCCMComplaintIDPK ?? null, p2: employee || null },
    { path: 'TavroCommonSelectFacilityAuditing_API/' },
  );

export type TechnicianPosition = { EmployeeName: string; EmpGPSLatitude: Id; EmpGPSLongtitude: Id };
export const technicianPositions = () => commonSelect<TechnicianPosition>('EMPGPS');

const placePictureQueries = {
  building: { kind: 'BUILDINGIMAGE', column: 'BuildingID' },
  spot: { kind: 'SPOTIMAGE', column: 'SpotID' },
} as const;

export async function placePictures(row: WorkOrderRow, place: PlaceKind) {
  const { kind, column } = placePictureQueries[place];
  return commonSelect<{ ImagePath: Id }>(kind, { p1: await readStored('UserID'), p2: row[column] ?? null });
}
