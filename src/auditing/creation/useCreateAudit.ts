/*
 * Runs the creation of an audit and decides where its outcome goes. The work is tied to one draft
 * by its key, and after the steps isOnScreen tells whether that draft is still the one shown. If
 * it is, the store and the created flag take the result; if not, a message naming the audit is all
 * that appears, and another draft's page stays untouched.
 */
import { useEffect } from 'react';

import { alert, failureText, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { isCurrentRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';
import { observable } from '@/shell/store/observable';
import { stopped, toastStepFailure } from '@/steps/upload/runSteps';

import { createAudit } from './creationSteps';
import { chosenName, currentDraft, draftKey, type AuditDraft } from './draft';

/** Outside the page, because the page that shows the result may have been reopened since the tap. */
const created = observable(false);
export const useIsCreated = created.useValue;

/** "Create Audit". Its busy state and its result belong to the draft, so both survive leaving the page. */
export function useCreateAudit(draft: AuditDraft) {
  const key = draftKey(draft);
  const [busy, run] = useBusy(`create audit ${key}`);
  const isCreated = useIsCreated();
  // Does nothing on mount; the cleanup clears the flag on unmount.
  useEffect(() => () => created.set(false), []);

  const isOnScreen = () => isCurrentRoute('CreateAuditModule2') && draftKey(currentDraft()) === key;

  const create = () =>
    run(async () => {
      if (created.get()) return;
      // Read before the steps start, so they work with the check points and the date as they were
      // at the tap.
      const { displayCheckPoints: checkPoints, SelectedDate: date } = getState();
      if (checkPoints.length === 0) return void alert('Please select atleast 1 check points');
      const listColumns = {
        CategoryName: chosenName('category'),
        SubCategoryName: chosenName('subCategory'),
        BuildingName: chosenName('building'),
        FloorName: chosenName('floor'),
        SpotName: chosenName('spot'),
      };
      const { result, generated } = await createAudit({ draft, date, checkPoints, listColumns }, (config) => {
        // The user may have left by the time this runs, so the id is stored only while this draft
        // is shown.
        if (isOnScreen()) cdispatch({ type: 'ConfigIDPK', payload: config });
      });
      if (!isOnScreen()) {
        if (result.ok) showToast(`Audit "${draft.name}" created`);
        else if (result !== stopped) void alert(`Audit "${draft.name}" was not created`, failureText(result));
        return;
      }
      if (!result.ok) return toastStepFailure(result);
      cdispatch({ type: 'WOGeneratedDetails', payload: generated ?? [] });
      // Set last, so that the generated details are already in the store when the flag changes.
      created.set(true);
    });

  return { create, busy, isCreated };
}
