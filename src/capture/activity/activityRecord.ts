import { readStored } from '@/platform/storage';
import { positional, post, type Answer } from '@/shell/service';
import { hasValue } from '@/shell/store/compare';
import type { Id, Value } from '@/shell/store/records';

/** What an employee does, from when to when. Closing a record repeats what it was opened with. */
export type ActivityRecord = {
  /** 0 opens a record; the id that the opening answered closes it. */
  id: Value;
  start?: Value;
  end?: Value;
  latitude?: Value;
  longitude?: Value;
  remarks?: string;
  contract?: Value;
  location?: Value;
  type: Value;
  direction?: '1' | '2';
};

const noSlots = positional(Array.from({ length: 27 }, () => null));

/** Null for what names nothing: a missing value, the empty text, 0. */
const named = (value: Value): Value => (hasValue(value) && value !== 0 ? value : null);

const activityBody = (record: ActivityRecord, employee: string | null) => ({
  data: [
    {
      ...noSlots,
      p1: record.id === 0 ? 0 : named(record.id),
      p5: named(record.start),
      p6: named(record.end),
      p7: named(record.latitude),
      p8: named(record.longitude),
      p14: '',
      p16: named(record.remarks),
      p17: employee,
      p18: named(record.contract),
      p19: named(record.location),
      p20: named(record.type),
      p21: named(record.direction),
    },
  ],
});

/** Opens or closes an activity record. The answer to an opening has its id in `IDPK`. */
export const saveActivity = async (record: ActivityRecord): Promise<Answer<{ IDPK?: Id | null }>> =>
  post('FP251S1/', activityBody(record, await readStored('EmployeeID')));
