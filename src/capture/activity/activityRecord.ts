import { readStored } from '@/platform/storage';
import { positional, post, type Answer } from '@/shell/service';
import { hasValue } from '@/shell/store/compare';
import type { Id, Value } from '@/shell/store/records';

/** An employee's activity with its start and end. The closing request repeats the opening values. */
export type ActivityRecord = {
  /** 0 opens a record; the id returned for it closes it. */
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

const emptySlots = positional(Array.from({ length: 27 }, () => null));

/** Turns a missing value, the empty text and 0 into null. */
const orNull = (value: Value): Value => (hasValue(value) && value !== 0 ? value : null);

const activityBody = (record: ActivityRecord, employee: string | null) => ({
  data: [
    {
      ...emptySlots,
      p1: record.id === 0 ? 0 : orNull(record.id),
      p5: orNull(record.start),
      p6: orNull(record.end),
      p7: orNull(record.latitude),
      p8: orNull(record.longitude),
      p14: '',
      p16: orNull(record.remarks),
      p17: employee,
      p18: orNull(record.contract),
      p19: orNull(record.location),
      p20: orNull(record.type),
      p21: orNull(record.direction),
    },
  ],
});

/** Opens or closes an activity record. Opening returns the id in `IDPK`. */
export const saveActivity = async (record: ActivityRecord): Promise<Answer<{ IDPK?: Id | null }>> =>
  post('FP251S1/', activityBody(record, await readStored('EmployeeID')));
