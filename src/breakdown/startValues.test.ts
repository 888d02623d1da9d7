/*
 * Checks which store values a stage starts with, depending on whether the row belongs to a new or
 * a resumed record. No case passes a scanned asset, so the asset comes from the row.
 */
import { initialState } from '@/shell/store/initialState';
import type { WorkOrderRow } from '@/shell/store/records';
import type { Stage } from '@/workorders/breakdownStage';

import { startValues } from './startValues';

/**
 * Has a saved analysis but no saved execution, so it resumes the one and starts the other anew.
 * Both remarks are filled, to show which of them is taken.
 */
const resumed = { CCMComplaintsAnaAddOnID: 71, CCMEmpRemarks: 'Seal worn', BDMEmpRemarks: 'Seal replaced' };

test.each<[string, Stage, WorkOrderRow, object]>([
  [
    'a new analysis ignores saved columns',
    'analysis',
    { AssetID: 0, CCMEmpRemarks: 'Old', IsAnaliyseClosed: 0 },
    { WOStatusType: '1', CCMEmpFeedBack: '', IntimatetoClose: 'Yes', IsAnaliyseClosed: '' },
  ],
  ['an asset id as text makes it asset related', 'analysis', { AssetID: '12' }, { WOStatusType: '2', Complaint_AssetID: '12' }],
  [
    'a root cause with an id is picked again',
    'analysis',
    { ...resumed, RootCause: 'Wear', CCMRootCauseIDPK: 4, IsAnaliyseClosed: false },
    { CCMRootcausenames: [{ CCMRootCauseame: 'Wear', CCMRootCauseIDPK: 4 }], CCMEmpFeedBack: 'Seal worn', IntimatetoClose: 'No' },
  ],
  [
    'a root cause without an id is typed again',
    'analysis',
    { ...resumed, RootCause: 'Wear', CCMRootCauseIDPK: 0, IsAnaliyseClosed: null },
    { CCMRootcausenames: [], TypedRootCause: 'Wear', IntimatetoClose: 'Yes', IsAnaliyseClosed: '1' },
  ],
  ["a new execution doesn't show the analysis remarks", 'execution', resumed, { CCMEmpFeedBack: '', Complaint_AssetID: '' }],
  [
    'a resumed execution has its remarks and rating',
    'execution',
    { ...resumed, CCMComplaintsExecuAddOnIDPK: 91, BDMRating: 4, BDMOccupantRemarks: null },
    { CCMEmpFeedBack: 'Seal replaced', CCMRatings: '4', CCMFeedBack: '' },
  ],
])('%s', (_, stage, row, expected) => {
  // Laying the values over the initial state also checks fields that the function leaves out: the
  // new analysis has an empty `IsAnaliyseClosed` although its row says 0.
  expect({ ...initialState, ...startValues[stage](row) }).toMatchObject(expected);
});
