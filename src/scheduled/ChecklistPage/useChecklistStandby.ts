import type { Work } from '@/capture/currentWork/work';
import { openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { getState } from '@/shell/store';
import { reloadOverviews, reloadWorkOrders } from '@/shell/store/reloadOverviews';
import { hasQueuedAnswers } from '@/steps/checklist/workChecklist';
import { wholeMinutes } from '@/steps/record/wholeMinutes';
import { saveStandbyRecord } from '@/steps/standby/sendStandby';
import { useStandby } from '@/steps/standby/useStandby';
import type { StepResult } from '@/steps/upload/runSteps';

import type { ScheduledModule } from '../scheduledModule';
import { stageRecordOf, visitOf, workRecordInput } from '../workRecord';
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
    record: async () => {
      const state = getState();
      const endTime = formatDateTime();
      const input = workRecordInput(module, state, await visitOf(work, endTime, wholeMinutes(state.WOStartTime, endTime)));
      return stageRecordOf(module.record, input);
    },
    save: async (record, setPercent) => {
      // Answers that are still queued here were just refused, and the user goes on without them.
      const sendLines = () => (hasQueuedAnswers(work) ? undefined : saveLines());
      let savingLines: ReturnType<typeof sendLines>;
      const saved = await saveStandbyRecord(work, record, () => {
        setPercent(50);
        savingLines = sendLines();
      });
      if (saved.ok) setPercent(75);
      // The lines are sent whatever the seek has answered.
      const lines = await (savingLines ?? (saved.outcome === 'none' ? undefined : sendLines()));
      return saved.ok ? (lines ?? saved) : saved;
    },
    finish: () => {
      reloadOverviews('uploaded');
      reloadWorkOrders();
      openRoute('Registorcomplaintstatus', { statusid: module.statusid });
    },
    onStay,
  });
