import { pendingSaves, perWork } from '@/capture/currentWork/work';
import { toastFailure } from '@/shell/dialogs';
import { isInconclusive, type Answer } from '@/shell/service';
import { sameId } from '@/shell/store/compare';
import type { Id } from '@/shell/store/records';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import type { Line } from '@/steps/checklist/line';

import type { DetailsEntry } from './DetailsDialog';
import { storedPicks, type Picks } from './pickLists';
import { LoadCheckpointDetails, SaveChecklist, SaveCheckpointDetail } from './requests';

const listName = 'check points';
const detailsName = (id: string, row: ChecklistRow) => `check point "${row.CheckPointName}" #${id}`;

/** By line id: the rows and picks as they were last saved. The service may not have them yet. */
const entered = perWork(() => ({ rows: new Map<string, ChecklistRow>(), picks: new Map<string, Picks>() }));

export const enteredPicks = ({ id }: Line): Picks => entered().picks.get(id) ?? {};

/** By line id, the rows whose save is still queued. */
export function enteredRows(): ReadonlyMap<string, ChecklistRow> {
  const pending = pendingSaves();
  return new Map([...entered().rows].filter(([id, row]) => pending.has(listName) || pending.has(detailsName(id, row))));
}

/** Both saves run in the background. One that fails is reported, and sent again before the upload. */
async function save(name: string, send: () => Promise<Answer<unknown>>): Promise<void> {
  const answer = await pendingSaves().save(name, send);
  if (!answer.ok) toastFailure(answer);
}

/** `line` already holds the details. */
export function saveDetails(complaintId: Id, line: Line, { details, picks, stored }: DetailsEntry): Promise<void> {
  const { rows, picks: allPicks } = entered();
  rows.set(line.id, line.row);
  allPicks.set(line.id, picks);
  return save(detailsName(line.id, line.row), async () => {
    // The save writes all three picks. Without the stored ones it would erase them.
    const first = await stored;
    const loaded = first.ok ? first : await LoadCheckpointDetails(complaintId, line.row);
    if (isInconclusive(loaded)) return loaded;
    const { correction, actionTaken, condition } = { ...storedPicks(loaded.rows[0]), ...picks };
    const ids = { correction: correction?.id, actionTaken: actionTaken?.id, condition: condition?.id };
    // The list may have been sent with a newer status since.
    const latest = (rows.get(line.id) ?? line.row).CCMCheckStatusID as Id;
    const status = sameId(latest, details.status.id) ? details.status : { ...details.status, id: latest };
    return SaveCheckpointDetail(complaintId, line.row, { ...details, status }, ids);
  });
}

export function saveList(lines: readonly Line[]): Promise<void> {
  const pending = pendingSaves();
  const { rows } = entered();
  for (const { id, row } of lines) rows.set(id, row);
  return save(listName, async () => {
    // Details carry a status too. If they reached the service after the list, they would overwrite a newer one.
    const names = lines.map(({ id, row }) => detailsName(id, row));
    const details = await Promise.all(names.map((name) => pending.again(name)));
    const refused = new Set(pending.refused().map(({ name }) => name));
    const unsettled = details.find((answer, index) => answer && isInconclusive(answer) && !refused.has(names[index]!));
    // A retry takes along the details that were saved since. Refused ones don't keep back the others' statuses.
    return unsettled ?? SaveChecklist(lines.map(({ id, row }) => rows.get(id) ?? row));
  });
}
