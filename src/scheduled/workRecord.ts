import type { Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import type { Slots } from '@/shell/service';
import type { State } from '@/shell/store/initialState';
import type { Id, Value } from '@/shell/store/records';
import type { Phase, StageRecord } from '@/steps/record/seekThenSave';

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

type Visit = Pick<WorkRecordInput, 'recordId' | 'endTime' | 'minutes' | 'userId'>;

export async function visitOf(work: Work, endTime: string, minutes: number): Promise<Visit> {
  const [recordId, userId] = await Promise.all([work.recordId(), readStored('UserID')]);
  return { recordId, userId, endTime, minutes };
}

/** Collects the record's values from the selected work order and from what was entered on its pages. */
export function workRecordInput(
  { columns, fields }: Pick<ScheduledModule, 'columns' | 'fields'>,
  state: State,
  visit: Visit,
): WorkRecordInput {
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
  };
}

/** The technician record, for a standby or an upload. */
export const stageRecordOf = ({ form, build }: WorkRecordForm, input: WorkRecordInput): StageRecord => ({
  form,
  build: (phase) => build(input, phase),
});
