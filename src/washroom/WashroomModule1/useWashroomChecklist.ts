import { useEffect, useState } from 'react';

import type { Work } from '@/capture/currentWork/work';
import { stopReading } from '@/platform/readAloud';
import { alert, alertFailure, failureText, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import { openRoute } from '@/shell/navigation';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import { untilInProgress } from '@/steps/record/untilInProgress';
import { stopped } from '@/steps/upload/runSteps';

import { registrationFailure } from '../job/currentJob';
import { requestChecklist, SaveChecklist } from '../requests';
import { blocksNext, settled, toggled } from './checklistRules';

const mandatoryMessage = 'Kindly Complete all mandatory checklist to proceed further (Please look for * to get mandatory checklist)';

/** The checklist of a job: loaded once, switched on the device, and saved whole by "Next". */
export function useWashroomChecklist(work: Work) {
  const { HKWashroomChecklist: rows } = useFields('HKWashroomChecklist');
  const [{ loading, failure }, setStatus] = useState<{ loading: boolean; failure?: string }>({ loading: true });
  const [saveFailed, setSaveFailed] = useState(false);
  const [saving, run] = useBusy();
  const startRequest = useLatestRequest();

  const LoadChecklist = async () => {
    const isLatest = startRequest();
    setStatus({ loading: true });
    // Switched on an earlier visit that was left unfinished, or before a reload
    const switched = new Map(getState().HKWashroomChecklist.map((row) => [row.PPMSSWorkOrderDetIDPK, row]));
    const answer = await requestChecklist(work.key);
    if (!isLatest() || !work.isStill(work.key)) return;
    if (answer.ok) {
      cdispatch({ type: 'HKWashroomChecklist', payload: answer.rows.map((row) => switched.get(row.PPMSSWorkOrderDetIDPK) ?? row) });
      cdispatch({ type: 'Statusvalue', payload: 0 });
    }
    setStatus({ loading: false, failure: answer.ok ? undefined : failureText(answer) });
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
      if (loading || failure) return showToast('The checklist is not loaded yet');
      if (rows.some(blocksNext)) return void alert('Work in progress', mandatoryMessage);
      cdispatch({ type: 'HKWashroomChecklist', payload: rows.map(settled) });
      void stopReading();
      // The job may turn out to be someone else's, so nothing is saved before it is registered.
      const answer = (await untilInProgress(work)) ?? (await SaveChecklist(rows));
      if (!work.isStill(work.key)) return;
      setSaveFailed(!answer.ok);
      // Also where the user went on after a refused registration.
      if (answer.ok) registrationFailure.set(undefined);
      if (answer.ok) openRoute('WashroomModule2');
      else if (answer !== stopped) alertFailure(answer);
    });

  return { rows, loading, failure, saving, saveFailed, LoadChecklist, toggleSwitch, ValidateWashroomChecklist };
}

export type WashroomChecklist = ReturnType<typeof useWashroomChecklist>;
