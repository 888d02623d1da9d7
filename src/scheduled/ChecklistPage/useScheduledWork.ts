/*
 * Settles which work order the checklist page is about, registers it as the current work and fills
 * the store fields for it. The selected row gives the key and the record id, the claim is built
 * from the key, and useWork joins them into the returned work. A layout effect then writes the
 * starting entries.
 */
import { useEffectEvent, useLayoutEffect, useState } from 'react';

import { claimFrom } from '@/capture/currentWork/claimFrom';
import { noteStart, useWork } from '@/capture/currentWork/work';
import { cdispatch, getState } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import type { Id, WorkOrderRow } from '@/shell/store/records';
import type { StoreAction } from '@/shell/store/reducer';
import { hasUnsentAnswers } from '@/steps/checklist/workChecklist';

import type { ScheduledModule } from '../scheduledModule';
import type { ChecklistSpec } from './checklistSpec';

function restoreEntries({ fields }: ScheduledModule, { resumeColumns: columns }: ChecklistSpec, row: WorkOrderRow) {
  const entries = [
    [fields.remarks, columns.remarks],
    ['OccupantNameAdd', columns.name],
    ['OccupantEmailAdd', columns.email],
    ['OccupantContactAdd', columns.contact],
    [fields.occupantRemarks, columns.occupantRemarks],
  ] as const;
  // A column without a value is skipped, which leaves the initial field in place. Numbers become
  // text here: 5012345 is stored as '5012345'.
  for (const [type, column] of entries) if (hasValue(row[column])) cdispatch({ type, payload: String(row[column]) });
  // The rating goes back to the service as it came, a number or a text.
  if (hasValue(row[columns.rating])) cdispatch({ type: fields.rating, payload: row[columns.rating] as Id });
}

/** Claims the selected work order. A new one starts empty, a resumed one with the entries that the service has. */
export function useScheduledWork(module: ScheduledModule, spec: ChecklistSpec) {
  // The initializer runs only on mount, so a later selection in the store can't switch an open
  // page to another work order. With nothing selected the row is {} and the key becomes '0'.
  const [row] = useState((): WorkOrderRow => getState().SelectedCCmComplaint[0] ?? {});
  const key = (row[module.columns.key] ?? '0') as Id;
  const recordId = row[module.columns.recordId] as Id | null | undefined;
  const isResumed = hasValue(recordId);
  const [claim] = useState(() =>
    claimFrom({ ...spec.claim(), key, listWhenTaken: { route: module.routes.list, statusid: module.statusid } }),
  );
  const work = useWork({ module: module.name, key, recordId, claim, areUnsent: hasUnsentAnswers });

  const prepareStore = useEffectEvent(() => {
    // Any answer but 'first' leaves the store alone, which keeps the entries already made for this
    // work.
    if (noteStart(work) !== 'first') return;
    // The initial fields must go first, so that a restored entry wins where both write the same
    // field.
    for (const [type, payload] of Object.entries(spec.initialFields(row))) cdispatch({ type, payload } as StoreAction);
    if (isResumed) restoreEntries(module, spec, row);
  });
  useLayoutEffect(() => prepareStore(), []);

  return { row, work, isResumed };
}
