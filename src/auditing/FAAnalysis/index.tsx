/*
 * Runs the checklist page of an audit, from claiming the audit to handing its rows to the details
 * page. Answers from the list and the dialog go through one `dispatch` into the checklist, while
 * picture flags are kept apart and laid over its lines, so code that cares about pictures must
 * read `lines` and not `checklist.lines`. Next checks the rules, puts the rows into the store,
 * starts a save without waiting for it and opens the details page. The standby dialog sends the
 * checklist through the same `saveLines`.
 */
import { useState } from 'react';

import { alert, refuse } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { cdispatch, getState, useFields } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import { Card } from '@/shell/widgets/Card';
import { Gridview } from '@/shell/widgets/Gridview';
import { openLineRefusal } from '@/steps/checklist/checklistReducer';
import { CheckpointList } from '@/steps/checklist/CheckpointList';
import type { Verdict } from '@/steps/checklist/line';
import { useStatusOptions } from '@/steps/checklist/useStatusOptions';
import { hasUnsentAnswers, useWorkChecklist } from '@/steps/checklist/workChecklist';
import { WorkScreen } from '@/steps/standby/WorkScreen';

import { useAuditTitle } from '../auditWork';
import { SaveChecklist } from '../records/checklistRecord';
import { selectAudits } from '../selectAudits';
import { AuditCheckpoint } from './AuditCheckpoint';
import { AuditLineDialog } from './AuditLineDialog';
import { AuditProgress } from './AuditProgress';
import { auditColumns, missingPicture, needsAnswer } from './checklistRules';
import { markPicture, useMarkedLines } from './pictureMarks';
import { useAuditStandby } from './useAuditStandby';
import { useAuditWork } from './useAuditWork';

/** The first page of an audit: claims it and takes the answers to its check points. */
export function FAAnalysis() {
  const title = useAuditTitle();
  const needsPictures = sameId(useFields('FAImgMan').FAImgMan, 1);
  const { audit, work, isResumed } = useAuditWork();
  // Check points and status options come from the same query for this audit and differ only in
  // `kind`.
  const LoadChecklist = (kind: string) => selectAudits<ChecklistRow>(kind, { p1: work.key }, { size: 1000 });
  const { checklist, dispatch, load, isRefused, ensureLoaded } = useWorkChecklist(work, {
    columns: auditColumns,
    request: () => LoadChecklist('RMBDMCheckPointsID'),
    needsAnswer: (line) => needsAnswer(line, isResumed),
  });
  const statuses = useStatusOptions({
    request: () => LoadChecklist('RMCCMCheckStatusIDPK'),
    idColumn: 'RMCCMCheckStatusIDPK',
    nameColumn: 'RMCheckStatusName',
  });
  const [shownId, setShownId] = useState<string>();
  // After the standby dialog Next takes taps although the checklist is incomplete; it still checks its rules.
  const [takesEarlyNext, setTakesEarlyNext] = useState(false);

  const { openIds, total } = checklist;
  const lines = useMarkedLines(work, checklist.lines);
  const rows = lines.map(({ row }) => row);
  // Looked up by id on every render, so the dialog gets the line with its latest answers and
  // picture flag. While no id is chosen, `findIndex` gives -1, `lines[-1]` is undefined and no
  // dialog is rendered.
  const shownIndex = lines.findIndex(({ id }) => id === shownId);
  const shown = lines[shownIndex];
  // Answers of an earlier visit are sent before the checklist has loaded.
  const saveLines = () => (rows.length > 0 || hasUnsentAnswers(getState(), work) ? SaveChecklist(work) : undefined);
  const standby = useAuditStandby({ work, audit, saveLines, onStay: () => setTakesEarlyNext(true) });

  const answer = (id: string, status: Verdict) => dispatch({ type: 'answered', id, status });

  // Opens the dialog for an id and closes it for undefined. The picture list in the store is
  // emptied both times, because the dialogs of all check points share that one field. Status
  // options are requested on opening only.
  const showLine = (id: string | undefined) => {
    cdispatch({ type: 'checklistimage', payload: [] });
    setShownId(id);
    if (id !== undefined) statuses.load();
  };

  // Stops at the first rule that fails: loading, then pictures if this audit needs them, then open
  // lines. If the third line is the first one flagged 0 for its picture, the refusal names it as
  // number 3.
  const ValidateChecklistAndNext = async () => {
    if (!(await ensureLoaded())) return;
    if (needsPictures && refuse(missingPicture(lines), alert)) return;
    // Comes before the check for open lines, so the store gets these rows even when that check
    // refuses to go on.
    cdispatch({ type: 'FACheckListDataCount', payload: rows });
    if (refuse(openLineRefusal(checklist))) return;
    // The details page sends the rows once more and reports a failure.
    void saveLines();
    // The details page looks at this field to decide whether a failed resend is reported, so it
    // has to be filled before the route opens.
    cdispatch({ type: 'PPMCheckpoints', payload: rows });
    openRoute('FADetails');
  };

  // Next is normally off while there are no lines or one is still open. A refused load, or staying
  // after the standby dialog, turns it on regardless, and `ValidateChecklistAndNext` is then what
  // holds the user back.
  return (
    <WorkScreen
      title={title}
      standby={standby}
      onNext={() => void ValidateChecklistAndNext()}
      nextDisabled={!takesEarlyNext && !isRefused && (lines.length === 0 || openIds.size > 0)}
      scrolls={false}
    >
      <CheckpointList
        checklist={{ ...checklist, lines }}
        load={load}
        header={
          <>
            <Card>
              <Gridview icon={{ font: 'material', name: 'tab-unselected' }} title="Division " specvalue={audit.DivisionName} lines={2} />
            </Card>
            <AuditProgress checklist={checklist} onSetAll={(status) => dispatch({ type: 'allAnswered', status })} />
          </>
        }
        renderLine={(line, isOpen) => (
          <AuditCheckpoint line={line} isOpen={isOpen} needsPicture={needsPictures} onAnswer={answer} onMore={showLine} />
        )}
      />
      {shown && (
        <AuditLineDialog
          key={shown.id}
          line={shown}
          position={`(${shownIndex + 1}/${total})`}
          statuses={statuses}
          dispatch={dispatch}
          onPicture={(FAImage) => markPicture(work, shown.id, FAImage)}
          onClose={() => showLine(undefined)}
        />
      )}
    </WorkScreen>
  );
}
