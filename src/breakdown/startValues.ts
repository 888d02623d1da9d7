/*
 * Fills the store when a stage page opens, from the selected row and, for an analysis, a scanned
 * asset. `analysisValues` and `executionValues` only compute; `useStartValues` asks `noteStart`
 * what kind of visit this is and dispatches accordingly. Each key of the computed values is used
 * as an action type, so it must be the name of a store field.
 */
import { useLayoutEffect } from 'react';

import { noteStart, type Work } from '@/capture/currentWork/work';
import { cdispatch, getState } from '@/shell/store';
import { hasValue, isPositive } from '@/shell/store/compare';
import type { State } from '@/shell/store/initialState';
import type { Id, ScannedAsset, Value, WorkOrderRow } from '@/shell/store/records';
import type { Field, StoreAction } from '@/shell/store/reducer';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import type { Stage } from '@/workorders/breakdownStage';

import { showCorrectedOccupant } from './BDMFeedback/correctedOccupant';

type Values = Partial<Pick<State, Field>>;

/**
 * Only null and undefined become an empty text; an id of 0 stays 0, although `isPositive` then
 * treats the work order as having no asset.
 */
const assetOf = ({ AssetID }: WorkOrderRow) => (AssetID as Id | null | undefined) ?? '';
const text = (value: Value) => String(value ?? '');

const savedActions = (row: WorkOrderRow): Values => ({
  CCMCorrectiveAction: text(row.CorrectiveAction),
  CCMServiceCarriedOut: text(row.ServiceCarriedOut),
});

function savedRootCause({ RootCause, CCMRootCauseIDPK }: WorkOrderRow): Values {
  if (!hasValue(RootCause)) return {};
  // With an id the cause returns as a pick, without one as typed text: 'Wear' with id 4 fills
  // `CCMRootcausenames`, with id 0 `TypedRootCause`.
  if (isPositive(CCMRootCauseIDPK)) return { CCMRootcausenames: [{ CCMRootCauseame: RootCause, CCMRootCauseIDPK }] };
  return { TypedRootCause: text(RootCause) };
}

function analysisValues(row: WorkOrderRow, scanned?: ScannedAsset): Values {
  const fresh: Values = {
    Complaint_AssetID: assetOf(row),
    WOStatusType: isPositive(row.AssetID) ? '2' : '1',
    // The row still has the asset that the scanner has replaced.
    ...(scanned && { WOStatusType: '2', Complaint_AssetID: scanned.AssetIDPK ?? '0' }),
    IntimatetoClose: 'Yes',
  };
  // Without a saved analysis the row's other saved columns are ignored, even if they are filled.
  if (!hasValue(row.CCMComplaintsAnaAddOnID)) return fresh;
  // Only false, 0 and '0' keep the work order open. A null becomes an empty text, which isn't in
  // the list, so it gives '1' and 'Yes'.
  const staysOpen = [false, 0, '0'].includes(row.IsAnaliyseClosed ?? '');
  return {
    ...fresh,
    ...savedRootCause(row),
    ...savedActions(row),
    CCMEmpFeedBack: text(row.CCMEmpRemarks),
    CCMRatings: text(row.CCMRatings),
    CCMFeedBack: text(row.CCMOccupantRemarks),
    IsAnaliyseClosed: staysOpen ? '0' : '1',
    IntimatetoClose: staysOpen ? 'No' : 'Yes',
  };
}

function executionValues(row: WorkOrderRow): Values {
  const fresh: Values = { Complaint_AssetID: assetOf(row) };
  // The execution looks at its own record id, so a row with just a saved analysis doesn't bring
  // that analysis's remarks or rating along.
  if (!hasValue(row.CCMComplaintsExecuAddOnIDPK)) return fresh;
  return {
    ...fresh,
    ...savedActions(row),
    CCMEmpFeedBack: text(row.BDMEmpRemarks),
    CCMRatings: text(row.BDMRating),
    CCMFeedBack: text(row.BDMOccupantRemarks),
  };
}

/** The start values of a stage. One that is resumed begins as it was saved. */
export const startValues = { analysis: analysisValues, execution: executionValues };

/** Writes the start values before the first paint, so that nothing of the previous work order shows. */
export function useStartValues(stage: Stage, work: Work): void {
  useLayoutEffect(() => {
    const { SelectedCCmComplaint, ScannedAssetData } = getState();
    // A rerun of the effect for the same visit gets 'same' and stops here; writing again would
    // overwrite what the user has entered since.
    const start = noteStart(work);
    if (start === 'same') return;
    reloadOverviews('');
    // Computed in full even for a later visit; the loop below then picks out what may be written.
    const values = startValues[stage](SelectedCCmComplaint[0] ?? {}, ScannedAssetData[0]);
    if (start === 'later') showCorrectedOccupant();
    // A work order that was left keeps its entries, but another asset may have been scanned for it.
    for (const [type, payload] of Object.entries(values))
      if (start === 'first' || type === 'Complaint_AssetID' || type === 'WOStatusType') cdispatch({ type, payload } as StoreAction);
  }, [stage, work]);
}
