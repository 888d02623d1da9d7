import type { Work } from '@/capture/currentWork/work';
import { openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { NewReloadToken } from '@/shell/store/reloadToken';
import { resetFields } from '@/shell/store/resetFields';
import { wholeMinutes } from '@/steps/record/wholeMinutes';
import { useStandby } from '@/steps/standby/useStandby';
import type { StepResult } from '@/steps/upload/runSteps';

import type { ScheduledModule } from '../scheduledModule';
import { readWorkRecord, saveWorkRecord } from '../workRecord';
import type { ChecklistSpec } from './checklistSpec';

type Options = {
  module: ScheduledModule;
  spec: ChecklistSpec;
  work: Work;
  saveLines(): Promise<StepResult | undefined>;
  onStay(): void;
};

/** The standby of a scheduled work order. It ends only when the technician record and the lines are both saved. */
export const useChecklistStandby = ({ module, spec, work, saveLines, onStay }: Options) =>
  useStandby({
    work,
    query: { kind: spec.standby.kind, slots: () => ({ p1: work.key, p9: spec.standby.time() }), refusedText: 'Something error' },
    save: async ({ recordId, setPercent }) => {
      const endTime = formatDateTime();
      const input = await readWorkRecord(module, { recordId, endTime, minutes: wholeMinutes(getState().WOStartTime, endTime) });
      let savingLines: ReturnType<typeof saveLines> | undefined;
      const record = await saveWorkRecord(module.record, input, () => {
        setPercent(50);
        savingLines = saveLines();
      });
      if (record.ok) setPercent(75);
      // The lines are sent whatever the seek has answered.
      const lines = await (savingLines ?? (record.outcome === 'none' ? undefined : saveLines()));
      return record.ok ? (lines ?? record) : record;
    },
    finish: () => {
      resetFields(['SecondaryEmpList', 'SelectedArray', 'PPMTechSignDrag']);
      reloadOverviews('uploaded');
      cdispatch({ type: 'WorkOrderReloaded', payload: NewReloadToken() });
      openRoute('Registorcomplaintstatus', { statusid: module.statusid });
    },
    onStay,
  });
