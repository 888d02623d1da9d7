import type { WorkRecordForm, WorkRecordInput } from '@/scheduled/workRecord';
import type { Slots } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import { atLeastOne } from '@/steps/record/wholeMinutes';

/** The technician record of a preventive work order, for standby and upload. */
export const preventiveRecord: WorkRecordForm = {
  form: 784,
  build: ({ recordId, key, startTime, storedStartTime, endTime, minutes, remarks, occupant, conditionId, userId }, phase) => ({
    p1: recordId,
    p2: '1',
    p3: storedStartTime ?? startTime,
    p4: endTime,
    p5: atLeastOne(minutes),
    p6: cleanText(remarks ?? ''),
    p7: '0',
    p8: occupant && cleanText(occupant.name),
    p9: occupant && occupant.contact,
    p10: occupant && occupant.email,
    p11: null,
    p12: occupant && endTime,
    p13: occupant && cleanText(occupant.remarks),
    p14: occupant?.rating || 0,
    p15: '0',
    p16: (phase === 'save' && conditionId) || null,
    p17: key ?? '0',
    p18: '1',
    p19: '0',
    p20: userId,
    p21: endTime,
    p22: userId,
    p23: endTime,
  }),
};

/** The record that closes a work order as a defect. All its times are the start of this visit. */
export const defectRecord = (input: WorkRecordInput): Slots => ({
  ...preventiveRecord.build({ ...input, storedStartTime: null, endTime: input.startTime, occupant: null, conditionId: null }, 'save'),
  p2: '2',
});
