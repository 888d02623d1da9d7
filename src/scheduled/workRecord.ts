import { readStored } from '@/platform/storage';
import type { Slots } from '@/shell/service';
import { getState } from '@/shell/store';
import type { Id, Value } from '@/shell/store/records';
import { seekThenSave, type Phase, type RecordResult } from '@/steps/record/seekThenSave';

import type { ScheduledModule } from './scheduledModule';

/** Everything that the technician record of a scheduled work order can carry. Each form takes what it has slots for. */
export type WorkRecordInput = {
  recordId: Id;
  /** The key of the work order. */
  key: Value;
  /** When this visit began. */
  startTime: string;
  /** When the first visit began, where the work order's row says so. */
  storedStartTime?: Value;
  endTime: string;
  minutes: number;
  /** Null where the job has no page for remarks, or none for the occupant. */
  remarks: string | null;
  occupant: { name: string; contact: string; email: string; remarks: string; rating: Id } | null;
  conditionId?: Id | null;
  userId: string | null;
};

export type WorkRecordForm = {
  form: number;
  build(input: WorkRecordInput, phase: Phase): Slots;
};

/** Collects the record's values from the selected work order and from what was entered on its pages. */
export async function readWorkRecord(
  { columns, fields }: Pick<ScheduledModule, 'columns' | 'fields'>,
  visit: Pick<WorkRecordInput, 'recordId' | 'endTime' | 'minutes'>,
): Promise<WorkRecordInput> {
  const state = getState();
  const [row] = state.SelectedCCmComplaint;
  return {
    ...visit,
    key: row?.[columns.key],
    startTime: state.WOStartTime,
    storedStartTime: row?.TechStartDateTime,
    remarks: state[fields.remarks],
    occupant: {
      name: state.OccupantNameAdd,
      contact: state.OccupantContactAdd,
      email: state.OccupantEmailAdd,
      remarks: state[fields.occupantRemarks],
      rating: state[fields.rating],
    },
    conditionId: state.AssetConditionSelectedData[0]?.ConditionIDPK,
    userId: await readStored('UserID'),
  };
}

/** Seeks and then saves the technician record, for a standby or an upload. */
export const saveWorkRecord = ({ form, build }: WorkRecordForm, input: WorkRecordInput, onSeekPassed?: () => void): Promise<RecordResult> =>
  seekThenSave({ form, record: (phase) => build(input, phase), onSeekPassed });
