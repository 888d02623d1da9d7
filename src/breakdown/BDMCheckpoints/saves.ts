import type { Pending } from '@/capture/currentWork/pending';
import { toastFailure } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';
import type { Id } from '@/shell/store/records';
import type { Line } from '@/steps/checklist/line';

import type { DetailsEntry } from './DetailsDialog';
import { storedPicks } from './pickLists';
import { LoadCheckpointDetails, SaveChecklist, SaveCheckpointDetail } from './requests';

const listName = 'check points';
const detailsName = ({ id }: Line) => `check point ${id}`;

/** Both saves run in the background. One that fails is reported, and sent again before the upload. */
async function save(pending: Pending, name: string, send: () => Promise<Answer<unknown>>): Promise<void> {
  const answer = await pending.save(name, send);
  if (!answer.ok) toastFailure(answer);
}

export const saveDetails = (pending: Pending, complaintId: Id, line: Line, { details, picks, stored }: DetailsEntry) =>
  save(pending, detailsName(line), async () => {
    // The save writes all three picks. Without the stored ones it would erase them.
    const first = await stored;
    const loaded = first.ok ? first : await LoadCheckpointDetails(complaintId, line.row);
    if (loaded.outcome === 'none') return loaded;
    const { correction, actionTaken, condition } = { ...storedPicks(loaded.rows[0]), ...picks };
    const ids = { correction: correction?.id, actionTaken: actionTaken?.id, condition: condition?.id };
    return SaveCheckpointDetail(complaintId, line.row, details, ids);
  });

export const saveList = (pending: Pending, lines: readonly Line[]) =>
  save(pending, listName, async () => {
    // Details carry a status too. Sent after the list, they would overwrite a newer one.
    const details = await Promise.all(lines.map((line) => pending.again(detailsName(line))));
    return details.find((answer) => answer && !answer.ok) ?? SaveChecklist(lines.map(({ row }) => row));
  });

/** Before the list is loaded again: gives the failure while an earlier save has not reached the service, whose rows are then out of date. */
export async function sendEarlierList(pending: Pending): Promise<Answer<unknown> | undefined> {
  const answer = await pending.again(listName);
  return answer?.outcome === 'none' ? answer : undefined;
}
