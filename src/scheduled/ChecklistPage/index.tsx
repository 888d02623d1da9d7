/*
 * Runs the first step of a scheduled work order and decides when the user may leave it. The work
 * from useScheduledWork goes to the checklist, the status request and the standby, so that hook
 * comes first. Rows, dialog and progress card all send actions to one dispatch, and the changed
 * checklist comes back through the render. Next copies the line rows to the store, starts the save
 * and opens the details page without waiting for it. The standby uses the same saveLines but waits
 * for its result.
 */
import { useState, type ComponentType, type ReactNode } from 'react';

import type { Work } from '@/capture/currentWork/work';
import { refuse, toastFailure } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import { Card } from '@/shell/widgets/Card';
import { Gridview } from '@/shell/widgets/Gridview';
import { openLineRefusal } from '@/steps/checklist/checklistReducer';
import { CheckpointDialog, type CheckpointDialogProps } from '@/steps/checklist/CheckpointDialog';
import { CheckpointList } from '@/steps/checklist/CheckpointList';
import { CheckpointRow } from '@/steps/checklist/CheckpointRow';
import type { Verdict } from '@/steps/checklist/line';
import { ProgressCard } from '@/steps/checklist/ProgressCard';
import { useStatusOptions } from '@/steps/checklist/useStatusOptions';
import { hasAnswers, useWorkChecklist } from '@/steps/checklist/workChecklist';
import type { MenuEntry } from '@/steps/standby/WorkMenu';
import { WorkScreen } from '@/steps/standby/WorkScreen';

import type { ScheduledModule } from '../scheduledModule';
import type { ChecklistSpec } from './checklistSpec';
import { PhotoCard } from './PhotoCard';
import { LoadChecklist, SaveChecklist } from './requests';
import { useChecklistStandby } from './useChecklistStandby';
import { useScheduledWork } from './useScheduledWork';

export type LineDialogProps = CheckpointDialogProps & { work: Work };

type Props = {
  module: ScheduledModule;
  spec: ChecklistSpec;
  /** The menu entries before and after "Stand By". */
  menuAbove?: readonly MenuEntry[];
  menu: readonly MenuEntry[];
  /** For a module that adds to the checkpoint dialog. */
  LineDialog?: ComponentType<LineDialogProps>;
  /** What the menu opens over the page. */
  children: ReactNode;
};

/** The first page of a scheduled work order: claims it, takes the before photos and the answers to its checklist. */
export function ChecklistPage({ module, spec, menuAbove, menu, LineDialog, children }: Props) {
  const { row, work, isResumed } = useScheduledWork(module, spec);
  const { checklist, dispatch, load, isRefused, ensureLoaded } = useWorkChecklist(work, {
    columns: spec.columns,
    request: () => LoadChecklist(spec.kind, work),
  });
  const statuses = useStatusOptions({
    request: () => LoadChecklist('PPMCHECKSTATUSIDPK', work),
    idColumn: 'PPMCheckStatusIDPK',
    nameColumn: 'CheckStatusName',
  });
  // Holds the id and not the line, so that the open dialog gets the current line after each
  // dispatch instead of a stale copy.
  const [shownId, setShownId] = useState<string>();
  // A grey Next takes taps in a resumed work order, and once the user has come back from the standby dialog.
  const [takesEarlyNext, setTakesEarlyNext] = useState(isResumed);
  // Resolves to undefined, with nothing sent, when the work has no answers. Both users of the
  // result take undefined to mean that there is nothing to report.
  const saveLines = async () => (hasAnswers(work) ? SaveChecklist(spec, work) : undefined);
  const standby = useChecklistStandby({ module, spec, work, saveLines, onStay: () => setTakesEarlyNext(true) });

  const { lines, openIds, total } = checklist;
  // An empty list also has no open ids, so without the length test a checklist that has no lines
  // yet would count as complete and light up Next.
  const isComplete = lines.length > 0 && openIds.size === 0;
  // The index is -1 when no dialog is wanted or the id is not in the list. lines[-1] is then
  // undefined and no dialog is rendered. For a found line the title adds 1: index 2 of 40 lines
  // reads "# (3/40)".
  const shownIndex = shownId === undefined ? -1 : lines.findIndex(({ id }) => id === shownId);
  const shown = lines[shownIndex];
  const linePhotoField = spec.linePhoto.lists.line.field;
  const Dialog = LineDialog ?? CheckpointDialog;

  const answer = (id: string, status: Verdict) => dispatch({ type: 'answered', id, status });

  const showLine = (id: string | undefined) => {
    // All lines share this one photo field, so it is emptied on opening and on closing. Otherwise
    // the photos of one line would still be there for the next.
    cdispatch({ type: linePhotoField, payload: [] });
    setShownId(id);
    if (id !== undefined) statuses.load();
  };

  // The rows go to countField even if an open line then stops the user, but to acceptedField only
  // after that check has passed.
  const next = async () => {
    if (!(await ensureLoaded())) return;
    const rows = lines.map((line) => line.row);
    cdispatch({ type: spec.countField, payload: rows });
    // This check is needed although Next is greyed for open lines, because takesEarlyNext and
    // isRefused both let a tap through.
    if (refuse(openLineRefusal(checklist))) return;
    if (spec.acceptedField) cdispatch({ type: spec.acceptedField, payload: rows });
    // The save is not awaited, so a failure appears as a toast over whatever page is open by then.
    // No answers and a successful save both stay silent.
    void saveLines().then((saved) => saved && !saved.ok && toastFailure(saved));
    openRoute(module.routes.details);
  };

  // With 3 open lines in a resumed work order, Next is dimmed but not disabled, and the tap
  // reaches next(). Once isRefused is set it is neither. The dialog is keyed by line id, so its
  // local state is never carried from one line to another.
  return (
    <WorkScreen
      title={module.title(row)}
      standby={standby}
      menuAbove={menuAbove}
      menu={menu}
      onNext={() => void next()}
      nextDisabled={!isComplete && !takesEarlyNext && !isRefused}
      nextDimmed={!isComplete && !isRefused}
      scrolls={false}
    >
      <CheckpointList
        checklist={checklist}
        load={load}
        header={
          <>
            <Card>
              {spec.cardRows.map(({ icon, title, column }) => (
                <Gridview key={column} icon={icon} title={title} specvalue={row[column]} lines={2} />
              ))}
            </Card>
            <PhotoCard spec={module.media} list="before" owner={work.recordId} otherField={linePhotoField} />
            <ProgressCard checklist={checklist} onSetAll={(status) => dispatch({ type: 'allAnswered', status })} />
          </>
        }
        renderLine={(line, isOpen) => <CheckpointRow line={line} isOpen={isOpen} onAnswer={answer} onMore={showLine} />}
      />
      {shown && (
        <Dialog
          key={shown.id}
          work={work}
          format={spec.dialog}
          line={shown}
          position={`# (${shownIndex + 1}/${total})`}
          statuses={statuses}
          onPickStatus={(status) => dispatch({ type: 'statusPicked', id: shown.id, status })}
          onSave={(details) => dispatch({ type: 'detailsSaved', id: shown.id, details })}
          onClose={() => showLine(undefined)}
        >
          <PhotoCard
            spec={spec.linePhoto}
            list="line"
            owner={async () => shown.row[spec.columns.id] as Id}
            otherField={module.media.lists.before.field}
          />
        </Dialog>
      )}
      {children}
    </WorkScreen>
  );
}
