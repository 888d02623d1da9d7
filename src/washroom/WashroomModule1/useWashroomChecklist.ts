import { useEffect, useState } from 'react';

import type { Work } from '@/capture/currentWork/work';
import { stopReading } from '@/platform/readAloud';
import { alert, alertFailure, failureText, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import { openRoute } from '@/shell/navigation';
import type { Answer } from '@/shell/service';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import { confirmWithout } from '@/steps/record/confirmWithout';
import { untilInProgress } from '@/steps/record/untilInProgress';
import { stopped } from '@/steps/upload/runSteps';

import { registrationFailure } from '../job/currentJob';
import { requestChecklist, SaveChecklist } from '../requests';
import { blocksNext, settled, toggled } from './checklistRules';

const mandatoryMessage = 'Kindly Complete all mandatory checklist to proceed further (Please look for * to get mandatory checklist)';

/** The checklist of a job: loaded once, switched on the device, and saved whole by "Next". */
export function useWashroomChecklist(work: Work) {
  const { HKWashroomChecklist: rows } = useFields('HKWashroomChecklist');
  const [answer, setAnswer] = useState<Answer<ChecklistRow>>();
  const [saveFailed, setSaveFailed] = useState(false);
  const [saving, run] = useBusy();
  const startRequest = useLatestRequest();

  const LoadChecklist = async () => {
    const isLatest = startRequest();
    setAnswer(undefined);
    // Switched on an earlier visit that was left unfinished, or before a reload
    const switched = new Map(getState().HKWashroomChecklist.map((row) => [row.PPMSSWorkOrderDetIDPK, row]));
    const loaded = await requestChecklist(work.key);
    if (!isLatest() || !work.isStill(work.key)) return;
    if (loaded.ok) {
      cdispatch({ type: 'HKWashroomChecklist', payload: loaded.rows.map((row) => switched.get(row.PPMSSWorkOrderDetIDPK) ?? row) });
      cdispatch({ type: 'Statusvalue', payload: 0 });
    }
    setAnswer(loaded);
  };
  useWatch([], LoadChecklist);
  useEffect(() => () => void stopReading(), []);

  const toggleSwitch = (position: number) =>
    cdispatch({
      type: 'HKWashroomChecklist',
      payload: getState().HKWashroomChecklist.map((row, index) => (index === position ? toggled(row) : row)),
    });

  const ValidateWashroomChecklist = () =>
    run(async () => {
      if (!answer || answer.outcome === 'none') return showToast('The checklist is not loaded yet');
      if (!answer.ok && !(await confirmWithout('checklist', answer))) return;
      if (rows.some(blocksNext)) return void alert('Work in progress', mandatoryMessage);
      cdispatch({ type: 'HKWashroomChecklist', payload: rows.map(settled) });
      void stopReading();
      // The job may turn out to be someone else's, so nothing is saved before it is registered.
      const failed = await untilInProgress(work);
      const saved = failed ?? (await SaveChecklist(rows));
      if (!work.isStill(work.key)) return;
      // Without rows there is nothing to lose.
      const goesOn = saved.ok || (!failed && rows.length === 0);
      setSaveFailed(!goesOn);
      // Also where the user went on after a refused registration.
      if (goesOn) registrationFailure.set(undefined);
      if (goesOn) openRoute('WashroomModule2');
      else if (saved !== stopped) alertFailure(saved);
    });

  const loading = answer === undefined;
  const failure = answer && !answer.ok ? failureText(answer) : undefined;
  return { rows, loading, failure, saving, saveFailed, LoadChecklist, toggleSwitch, ValidateWashroomChecklist };
}

export type WashroomChecklist = ReturnType<typeof useWashroomChecklist>;
