import { useEffect, useState } from 'react';

import type { Work } from '@/capture/currentWork/work';
import { stopReading } from '@/platform/readAloud';
import { alert, alertFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { openRoute } from '@/shell/navigation';
import { cdispatch, getState, useFields } from '@/shell/store';
import { useChecklistLoad } from '@/steps/checklist/useChecklistLoad';
import { untilInProgress } from '@/steps/record/untilInProgress';
import { stopped } from '@/steps/upload/runSteps';

import { registrationFailure, switchedChecks } from '../job/currentJob';
import { requestChecklist, SaveChecklist } from '../requests';
import { blocksNext, settled, toggled } from './checklistRules';

const mandatoryMessage = 'Kindly Complete all mandatory checklist to proceed further (Please look for * to get mandatory checklist)';

/** The checklist of a job: loaded once, switched on the device, and saved whole by "Next". */
export function useWashroomChecklist(work: Work) {
  const { HKWashroomChecklist: rows } = useFields('HKWashroomChecklist');
  const [saveFailed, setSaveFailed] = useState(false);
  const [saving, run] = useBusy(undefined, { isSave: true });

  const { load, ensureLoaded } = useChecklistLoad({
    request: () => requestChecklist(work.key),
    idColumn: 'PPMSSWorkOrderDetIDPK',
    // Switched on an earlier visit that was left unfinished, or before a reload
    enteredRows: () => new Map(getState().HKWashroomChecklist.map((row) => [String(row.PPMSSWorkOrderDetIDPK), row])),
    onLoaded: (loaded) => {
      if (!work.isStill(work.key)) return;
      cdispatch({ type: 'HKWashroomChecklist', payload: loaded });
      cdispatch({ type: 'Statusvalue', payload: 0 });
    },
  });
  useEffect(() => () => void stopReading(), []);

  const toggleSwitch = (position: number) => {
    switchedChecks(work).areUnsent = true;
    cdispatch({
      type: 'HKWashroomChecklist',
      payload: getState().HKWashroomChecklist.map((row, index) => (index === position ? toggled(row) : row)),
    });
  };

  const ValidateWashroomChecklist = () =>
    run(async () => {
      if (!(await ensureLoaded())) return;
      if (rows.some(blocksNext)) return void alert('Work in progress', mandatoryMessage);
      cdispatch({ type: 'HKWashroomChecklist', payload: rows.map(settled) });
      void stopReading();
      // The job may turn out to be someone else's, so nothing is saved before it is registered.
      const failed = await untilInProgress(work);
      const saved = failed ?? (await SaveChecklist(rows));
      if (saved.ok) switchedChecks(work).areUnsent = false;
      if (!work.isStill(work.key)) return;
      // Without rows there is nothing to lose.
      const goesOn = saved.ok || (!failed && rows.length === 0);
      setSaveFailed(!goesOn);
      // Also where the user went on after a refused registration.
      if (goesOn) registrationFailure.set(undefined);
      if (goesOn) openRoute('WashroomModule2');
      else if (saved !== stopped) alertFailure(saved);
    });

  return { rows, load, saving, saveFailed, toggleSwitch, ValidateWashroomChecklist };
}

export type WashroomChecklist = ReturnType<typeof useWashroomChecklist>;
