import { readStored } from '@/platform/storage';
import { asNumberIfNumeric, houseKeepingLineRecord } from '@/scheduled/houseKeepingRecords';
import { commonSelect, positional, post, type Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { getState } from '@/shell/store';
import type { Id, Value } from '@/shell/store/records';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import type { HousekeepingCountRecord, HousekeepingJobRecord, InstructionRow, NextJobRecord } from '@/shell/store/rows/washroom';

export const path = 'TavroCommonSelectHouseKeeping_API/';

/** The counts and the next job take the paging, the kind and the keys as p11 to p15. */
async function positionalSelect<Row>(kind: string, size: number): Promise<Answer<Row>> {
  const [employee, group, user] = await Promise.all([readStored('EmployeeID'), readStored('UserGroupID'), readStored('UserID')]);
  const unused = Array.from({ length: 9 }, () => null);
  return post(path, { data: positional([employee, ...unused, 1, size, kind, group, user]) }, { headers: 'none' });
}

export const requestCounts = (kind: string) => positionalSelect<HousekeepingCountRecord>(kind, 500);

export const requestNextJob = () => positionalSelect<NextJobRecord>('PPMSSNEXTJOB', 10);

export const allJobs = 'TSPPMSSCREATIONTECHTODAYALLDETAILS';
export const assignedJobs = 'TSPPMSSASSIGNEDTOMEDETAILS';

export const requestJobs = async (kind: string): Promise<Answer<HousekeepingJobRecord>> =>
  commonSelect(kind, { p1: await readStored('EmployeeID'), p6: '' }, { path, size: 500 });

export const requestInstructions = (number: string | undefined): Promise<Answer<InstructionRow>> =>
  commonSelect('TSPPMSSINSTRUCATIONDETAILS', { p6: number || '0' }, { path, size: 500 });

export const requestRegistration = (key: Id, startTime: string): Promise<Answer<{ PPMSSWORKINPROCESS: Id | null }>> =>
  commonSelect('SSWORKINPROCESS', { p1: key, p9: startTime }, { path });

export const requestChecklist = (key: Id): Promise<Answer<ChecklistRow>> =>
  commonSelect('PPMSSWorkOrderDetailID', { p1: key }, { path, size: 100 });

/** A row's value is JSON text. Any other text is sent as it is. */
function decodeValue(value: Value): Value {
  if (!value) return '';
  try {
    const decoded: unknown = JSON.parse(String(value));
    if (typeof decoded === 'number') return asNumberIfNumeric(value);
    return typeof decoded === 'object' && decoded !== null ? value : (decoded as Value);
  } catch {
    return value;
  }
}

export const BuildChecklistRows = (rows: readonly ChecklistRow[], userId: string | null, time: string) =>
  rows.map((row) => ({
    ...houseKeepingLineRecord(row, { isBulk: getState().Statusvalue !== 0, userId, time }),
    p3: decodeValue(row.SSCreDetValue),
  }));

export const SaveChecklist = async (rows: readonly ChecklistRow[]): Promise<Answer<unknown>> =>
  post('FP522S1/', { data: BuildChecklistRows(rows, await readStored('UserID'), formatDateTime()) });
