/*
 * Maps the values of one work session to the slots p1 to p27 of form 910. Missing remarks and
 * occupant entries become '', a missing key becomes null.
 */
import type { WorkRecordForm } from '@/scheduled/workRecord';
import { cleanText } from '@/shell/service/cleanText';
import { atLeastOne } from '@/steps/record/wholeMinutes';

/** The technician record of a service-based work order, for standby and upload. */
export const serviceBasedRecord: WorkRecordForm = {
  form: 910,
  // endTime is used three times: as the end in p4 and beside the user id in p25 and p27. The
  // minutes pass through atLeastOne first.
  build: ({ recordId, key, startTime, endTime, minutes, remarks, occupant, userId }) => ({
    p1: recordId,
    p2: '1',
    p3: startTime,
    p4: endTime,
    p5: atLeastOne(minutes),
    p6: cleanText(remarks ?? ''),
    p7: '0',
    p8: null,
    p9: null,
    p10: null,
    p11: '0',
    p12: occupant?.name ?? '',
    p13: occupant?.contact ?? '',
    p14: occupant?.email ?? '',
    p15: '',
    p16: '',
    p17: occupant?.remarks ?? '',
    p18: occupant?.rating ?? '',
    p19: '',
    p20: null,
    p21: key ?? null,
    p22: '1',
    p23: '0',
    p24: userId,
    p25: endTime,
    p26: userId,
    p27: endTime,
  }),
};
