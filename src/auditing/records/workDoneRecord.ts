/*
 * Builds the record of an auditor's visit. `visitRecord` fixes the visit's end and gathers the ids
 * once, then hands back a `build` function that makes the slots for whichever phase is being sent.
 * Both phases therefore carry the same values and differ only in the case of their keys.
 */
import type { Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import type { Slots } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import { formatDateTime } from '@/shell/service/dates';
import type { State } from '@/shell/store/initialState';
import type { Id } from '@/shell/store/records';
import type { AuditRow } from '@/shell/store/rows/auditing';
import type { Phase, StageRecord } from '@/steps/record/seekThenSave';
import { atLeastOne, wholeMinutes } from '@/steps/record/wholeMinutes';

import { auditKey } from '../auditWork';

/** One visit of the auditor. A resumed audit has had earlier ones. */
type Visit = { audit: AuditRow; startTime: string; endTime: string; remarks: string };

/**
 * The user and employee ids come from device storage and are null when nothing is stored there.
 */
type Ids = { recordId: Id; userId: string | null; employeeId: string | null };

/** The auditor record, form 907. Its seek takes capital keys. */
export function workDoneRecord(input: Visit & Ids, phase: Phase): Slots {
  const { audit, startTime, endTime, remarks, recordId, userId, employeeId } = input;
  // Slot 3 keeps the audit's first start, but slot 5 counts this visit alone. An audit begun on an
  // earlier day and resumed from 10:20:20 to 10:30:20 sends the old start with 10 minutes.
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

/** The auditor record of a visit that ends now, for a standby or an upload. */
export async function visitRecord(
  work: Work,
  { SelectedCCmComplaint: [audit = {}], WOStartTime, PPMEmpFeedBack }: State,
): Promise<StageRecord> {
  // The end time is taken before the ids are awaited, so slow storage can't lengthen the visit.
  const visit = { audit, startTime: WOStartTime, endTime: formatDateTime(), remarks: PPMEmpFeedBack };
  const [recordId, userId, employeeId] = await Promise.all([work.recordId(), readStored('UserID'), readStored('EmployeeID')]);
  return { form: 907, build: (phase) => workDoneRecord({ ...visit, recordId, userId, employeeId }, phase) };
}
