/*
 * Extends the checkpoint dialog with its sub-checkpoints, which are loaded on opening and held in
 * local state. Answers in the rows change only that state and are sent together when the
 * checkpoint is saved. Saving in a sub-checkpoint's own dialog sends that one line at once. A
 * failed save shows a toast and leaves the held lines as they are.
 */
import { useState } from 'react';

import type { LineDialogProps } from '@/scheduled/ChecklistPage';
import { failureText, toastFailure } from '@/shell/dialogs';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { useWatch } from '@/shell/store';
import { Dots } from '@/shell/widgets/Dots';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { SectionTitle } from '@/shell/widgets/SectionTitle';
import { CheckpointDialog } from '@/steps/checklist/CheckpointDialog';
import { CheckpointRow } from '@/steps/checklist/CheckpointRow';
import { isVerdict, withDetails, withOption, withStatus, type Line, type LineDetails } from '@/steps/checklist/line';

import { LoadSubChecklist, SaveSubChecklist, subColumns } from './subLines';

/** The checkpoint dialog with the checkpoint's sub-checkpoints, each of which opens a dialog of its own. */
export function PreventiveLineDialog({ work, onSave, children, ...dialog }: LineDialogProps) {
  const { line: checkpoint, format, statuses } = dialog;
  // Undefined means not loaded yet and shows the dots. An empty list means that there are no
  // sub-checkpoints.
  const [subLines, setSubLines] = useState<readonly Line[]>();
  const [failure, setFailure] = useState<string>();
  // Only the id is kept. The line is looked up in subLines on each render, so the open dialog
  // shows the latest answer and not an old copy.
  const [shownId, setShownId] = useState<string>();
  const [isAnswered, setIsAnswered] = useState(false);
  useUnsent(isAnswered);
  const shown = subLines?.find(({ id }) => id === shownId);

  const load = async () => {
    // Clearing the failure first brings the dots back during a retry.
    setFailure(undefined);
    const answer = await LoadSubChecklist(work, checkpoint);
    if (answer.ok) setSubLines(answer.rows);
    else setFailure(failureText(answer));
  };
  useWatch([], load);

  // Works on the state as held at that moment, so two quick answers do not overwrite each other.
  // Before the load has finished it changes nothing.
  const replace = (changed: Line) => setSubLines((held) => held?.map((line) => (line.id === changed.id ? changed : line)));

  const send = async (lines: readonly Line[]) => {
    const answer = await SaveSubChecklist(work, checkpoint, lines);
    if (!answer.ok) toastFailure(answer);
  };

  const saveCheckpoint = (details: LineDetails) => {
    onSave(details);
    // Sends all the sub-lines, including those not touched. An empty or unloaded list sends
    // nothing.
    if (subLines?.length) void send(subLines);
  };

  const saveSubLine = (line: Line) => {
    replace(line);
    // Sends the line it was given, because subLines does not yet contain the change just
    // requested.
    void send([line]);
  };

  // The key gives each sub-checkpoint a fresh dialog, so no entry carries over from another. A
  // picked status that counts as a verdict is not written to the line at that point; any other is
  // applied at once.
  return (
    <>
      <CheckpointDialog {...dialog} onSave={saveCheckpoint}>
        {children}
        <SectionTitle title="Sub CheckList :" />
        {failure !== undefined ? <LoadFailure message={failure} onRetry={() => void load()} /> : !subLines && <Dots />}
        {subLines?.map((line) => (
          <CheckpointRow
            key={line.id}
            line={line}
            onAnswer={(_, status) => {
              // Kept locally until the checkpoint is saved, which is why the answer is also
              // flagged as unsent.
              replace(withStatus(line, status, subColumns));
              setIsAnswered(true);
            }}
            onMore={setShownId}
          />
        ))}
      </CheckpointDialog>
      {shown && (
        <CheckpointDialog
          key={shown.id}
          format={{ ...format, title: 'Sub Checkpoint Details' }}
          line={shown}
          statuses={statuses}
          isStatusOptional
          onPickStatus={(status) => !isVerdict(status.id) && replace(withOption(shown, status, subColumns))}
          onSave={(details) => saveSubLine(withDetails(shown, details, subColumns))}
          onClose={() => setShownId(undefined)}
        />
      )}
    </>
  );
}
