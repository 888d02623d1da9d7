/*
 * Fixes the exact slots that both record builders produce in the seek and in the save. `input`
 * lays a case's values over the initial state, so a case names only what differs. The whole-record
 * tests compare `Object.values`, which makes the order of the slots and the difference between '0'
 * and 0 count; the smaller cases check just the slots they list.
 */
import { initialState, type State } from '@/shell/store/initialState';

import { analysisRecord } from './analysisRecord';
import { executionRecord } from './executionRecord';
import type { RecordInput } from './recordInput';

const start = '2026-12-26 08:00:00';
const end = '2026-12-26 08:47:10';
/**
 * Two seconds after `end`, so a slot that took the request time instead of the end time, or the
 * reverse, would show.
 */
const later = '2026-12-26 08:47:12';

/**
 * The dot and apostrophe in the name reveal which slots are cleaned: form 700 sends the name as it
 * is, while the save of form 701 sends 'Dr ONeil'.
 */
const row = {
  ComplaintIDPK: 4518,
  BuildingLatitude: '12.97',
  BulidingLongitude: '77.59',
  ComplainerName: "Dr. O'Neil",
  ContactNo: '98450',
  Email: 'oneil@north.com',
};

/**
 * `state` is spread last, so that a case can replace even the selected row.
 */
const input = (state: Partial<State>, minutes = 47): RecordInput => ({
  state: { ...initialState, SelectedCCmComplaint: [row], WOStartTime: start, ...state },
  recordId: 9001,
  user: { id: '15', name: 'ravi' },
  endTime: end,
  requestTime: later,
  minutes,
});

/**
 * Cleaning removes characters without putting a space in their place, line breaks included: the
 * first remark becomes 'Seal 2 oldChanged'.
 */
const entries: Partial<State> = { CCMEmpFeedBack: 'Seal #2 (old).\nChanged', CCMFeedBack: 'Good, thanks!', CCMRatings: 4 };

describe('form 700', () => {
  // The comma in 'Leak, slow' survives because the observation isn't cleaned. The root cause is,
  // and losing its slash leaves two spaces in 'Corrosion  scaling'.
  const filled: Partial<State> = {
    ...entries,
    CCMObservationnames: [{ CCMObservName: 'Leak, slow' }],
    CCMRootcausenames: [{ CCMRootCauseIDPK: 8, CCMRootCauseame: 'Corrosion / scaling' }],
    SearchActionCodedefault: 'Re-packed',
    CCMCarriedOutnames: [{ CCMServCarrOutName: 'Flushed' }],
    IsAnaliyseClosed: '0',
  };

  // The four values that depend on the phase are p15, p25, p26 and the one shared by p30 and p32.
  test.each([
    ['seek', [0, '', '0', '1']],
    ['save', ['0', null, 0, 1]],
  ] as const)('the whole record of the %s', (phase, [rating, chargeable, draft, one]) => {
    // prettier-ignore
    expect(Object.values(analysisRecord(input(filled), phase))).toEqual([
      9001, '1', 'Leak, slow', 'Corrosion  scaling', 'Re-packed', 'Flushed', start, end, 47, null,
      null, 'Seal 2 oldChanged', '12.97', '77.59', rating, 4, 'Good thanks', "Dr. O'Neil", '98450', 'oneil@north.com',
      '', end, 'Good thanks', '0', chargeable, draft, '', null, 4518, one,
      8, one, '0', '15', end, '15', end,
    ]);
  });

  // The empty carried-out text on this row must be sent as null, like a missing choice.
  const resumed = { ...row, CCMObservName: 'Leak', CCMActionCdName: 'Reset', CCMServCarrOutName: '' };

  test.each([
    ['nothing entered', 'seek', {}, { p3: null, p4: '', p5: null, p6: null, p16: '0', p17: '', p23: '', p24: 1, p31: null }],
    ['nothing entered', 'save', {}, { p12: '', p17: null, p23: null }],
    ['a typed root cause', 'save', { TypedRootCause: 'Dry run!' }, { p4: 'Dry run', p31: null }],
    ['the values of a resumed row', 'save', { SelectedCCmComplaint: [resumed] }, { p3: 'Leak', p5: 'Reset', p6: null }],
    ['a typed text over a resumed row', 'save', { SelectedCCmComplaint: [resumed], ObservationSearchValue: 'Drip' }, { p3: 'Drip' }],
  ] as const)('%s in the %s', (_, phase, state, slots) => expect(analysisRecord(input(state), phase)).toMatchObject(slots));
});

describe('form 701', () => {
  // The action code is both picked and typed, and the pick has to win. The carried-out work is
  // only typed, so that text is sent, with its comma.
  const filled: Partial<State> = {
    ...entries,
    ExecCCMActionCodenames: [{ CCMActionCdName: 'Replaced' }],
    ExecSearchActionCodedefault: 'typed before picking',
    ExecSearchCarriedOutdefault: 'New seal, 45 mm',
  };

  test.each([
    ['seek', ['ravi', '', '']],
    ['save', ['Dr ONeil', 'oneil@north.com', '98450']],
  ] as const)('the whole record of the %s', (phase, [name, email, contact]) => {
    // prettier-ignore
    expect(Object.values(executionRecord(input(filled), phase))).toEqual([
      9001, '1', '', '', '', start, end, 47, 'Seal 2 oldChanged', '',
      '77.59', '12.97', 'Replaced', 'New seal, 45 mm', name, '', later, 'Good thanks', email, contact,
      4, '', '0', null, null, 4518, '1', '0', '15', end,
      '15', end,
    ]);
  });

  // A choice of the analysis counts for the execution when it is on the row, as in 'Reset', but
  // not when it is only among the analysis page's picks in the store.
  test.each([
    ['nothing entered', {}, { p13: null, p14: null, p21: 0 }],
    ["the analysis's choices on the row", { SelectedCCmComplaint: [{ ...row, CCMActionCdName: 'Reset' }] }, { p13: 'Reset', p14: null }],
    ["the analysis page's own picks", { CCMActionCodenames: [{ CCMActionCdName: 'Reset' }] }, { p13: null }],
    ['a row without contact details', { SelectedCCmComplaint: [{ ComplaintIDPK: 4518 }] }, { p15: '', p19: null, p20: null }],
  ] as const)('%s', (_, state, slots) => expect(executionRecord(input(state), 'save')).toMatchObject(slots));
});

test.each([0, -3])('a duration of %d minutes is sent as 1', (minutes) =>
  expect([analysisRecord(input({}, minutes), 'save').p9, executionRecord(input({}, minutes), 'save').p8]).toEqual([1, 1]),
);
