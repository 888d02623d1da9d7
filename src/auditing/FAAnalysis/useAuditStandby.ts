import type { Work } from '@/capture/currentWork/work';
import { showToast } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { getState } from '@/shell/store';
import type { AuditRow } from '@/shell/store/rows/auditing';
import { hasQueuedAnswers } from '@/steps/checklist/workChecklist';
import { saveStandbyRecord } from '@/steps/standby/sendStandby';
import { standbyFormTexts, useStandby } from '@/steps/standby/useStandby';
import type { StepResult } from '@/steps/upload/runSteps';

import { announceSaved } from '../auditWork';
import { saveOccupantInBackground } from '../records/occupantDetails';
import { visitRecord } from '../records/workDoneRecord';
import { auditingPath } from '../selectAudits';

type Options = { work: Work; audit: AuditRow; saveLines(): Promise<StepResult> | undefined; onStay(): void };

/** The standby of an audit. Home opens once the auditor record and the checklist are saved; the occupant record follows. */
export const useAuditStandby = ({ work, audit, saveLines, onStay }: Options) =>
  useStandby({
    work,
    texts: standbyFormTexts,
    query: {
      kind: 'RMBDMSTANDBY',
      path: auditingPath,
      slots: () => ({ p1: work.key, p9: getState().WOStartTime }),
      refusedText: 'Something error',
    },
    record: () => visitRecord(work, getState()),
    save: async (visit) => {
      const record = await saveStandbyRecord(work, visit);
      // The checklist is sent even when the service refuses the record, unless the user goes on without its refused answers.
      const lines = record.outcome === 'none' || hasQueuedAnswers(work) ? undefined : await saveLines();
      if (!record.ok) return record;
      if (lines && !lines.ok) return lines;
      void saveOccupantInBackground(work, audit, getState()).then(({ ok }) => showToast(ok ? 'Uploaded Successfully' : 'not Uploaded'));
      return record;
    },
    finish: () => {
      announceSaved();
      openRoute('home');
    },
    onStay,
  });
