import type { Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import type { Slots } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import { formatDateTime } from '@/shell/service/dates';
import { getState } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import type { AuditRow } from '@/shell/store/rows/auditing';
import { seekThenSave, type Phase, type RecordResult } from '@/steps/record/seekThenSave';
import { atLeastOne, wholeMinutes } from '@/steps/record/wholeMinutes';

import { auditKey, selectedAudit } from '../auditWork';

/** One visit of the auditor. A resumed audit has had earlier ones. */
type Visit = { audit: AuditRow; startTime: string; endTime: string; remarks: string };

type Ids = { recordId: Id; userId: string | null; employeeId: string | null };

/** The auditor record, form 907. Its seek takes capital keys. */
export function workDoneRecord(input: Visit & Ids, phase: Phase): Slots {
  const { audit, startTime, endTime, remarks, recordId, userId, employeeId } = input;
  const record: Slots = {
    p1: recordId,
    p2: '1',
    p3: audit.RMTechStartDateTime ?? startTime,
    p4: endTime,
    p5: atLeastOne(wholeMinutes(startTime, endTime)),
    p6: cleanText(remarks),
    p7: null,
    p8: null,
    p9: null,
    p10: null,
    p11: null,
    p12: '0',
    p13: null,
    p14: employeeId,
    p15: auditKey(audit),
    p16: '1',
    p17: '0',
    p18: userId,
    p19: endTime,
    p20: userId,
    p21: endTime,
  };
  return phase === 'save' ? record : Object.fromEntries(Object.entries(record).map(([slot, value]) => [slot.toUpperCase(), value]));
}

/** The visit to the selected audit, ending now. */
export function endVisit(): Visit {
  const { WOStartTime, PPMEmpFeedBack } = getState();
  return { audit: selectedAudit(), startTime: WOStartTime, endTime: formatDateTime(), remarks: PPMEmpFeedBack };
}

/** Seeks and then saves the auditor record, for a standby or an upload. */
export async function UploadWorkOrder(work: Work, visit: Visit, onSeekPassed?: () => void): Promise<RecordResult> {
  const [recordId, userId, employeeId] = await Promise.all([work.recordId(), readStored('UserID'), readStored('EmployeeID')]);
  return seekThenSave({ form: 907, record: (phase) => workDoneRecord({ ...visit, recordId, userId, employeeId }, phase), onSeekPassed });
}
