/*
 * Checks the slots of forms 1020, 1021 and 1022 and the matching of typed readings to reloaded
 * parameters. Each form gets one case with full values and one with empty ones, and its expected
 * slots are written in order and numbered by positional. The functions under test take all input
 * as arguments, so no store or service has to be set up.
 */
import { positional } from '@/shell/service';
import { initialState } from '@/shell/store/initialState';

import { withEntries } from './logSheet/parameters';
import { logSheetWorkRecord, meterReadingRecord } from './logSheet/records';
import { operationStatusRecord } from './operationStatus/record';

/**
 * A fixed time keeps the expected slots independent of the clock.
 */
const time = '2026-03-04 10:20:30';
const author = { user: '15', time };
/**
 * The three forms end with the same four slots, so the cases list only those before them.
 */
const signed = ['15', time, '15', time];
/**
 * The IDs all differ, so a slot that takes the wrong one fails. DSMWoIDPK is expected in no slot.
 */
const row = { DSMCreationAssetIDPK: 81, DSMCreationStatusDetailIDPK: 91, DSMFrequencyID: 2, DSMWoID: 61, DSMWoIDPK: 71, AssetID: 502 };
/**
 * Covers 0, an empty string, null and, through the keys left out, undefined. Each must count as
 * missing.
 */
const rowWithoutIds = { DSMCreationAssetIDPK: 0, DSMCreationStatusDetailIDPK: '', DSMFrequencyID: null };

// The switch decides p11: on gives 1, and the initial state gives 2.
test.each([
  {
    title: 'the remark keeps its punctuation',
    entries: { LogSheetStartDateTime: '2026-03-04 10:00:00', InspectionLSTechRemark: 'Fine, 3.5 bar!', SwitchLSCheckStatus: true },
    row,
    slots: [0, null, '2026-03-04 10:00:00', time, 0, 'Fine, 3.5 bar!', 0, 0, false, null, 1, 81, true, false],
  },
  {
    title: 'empty values are null',
    entries: initialState,
    row: rowWithoutIds,
    slots: [0, null, null, time, 0, null, 0, 0, false, null, 2, null, true, false],
  },
])('form 1020: $title', ({ entries, row: inspection, slots }) => {
  expect(logSheetWorkRecord(entries, inspection, author)).toEqual(positional([...slots, ...signed]));
});

// Numbers and strings in the row keep their type: 2.5 stays a number and '4.5' a string. The
// second case sets a LastReading of 0, sent as '', against a typed '0', sent as '0'.
test.each([
  {
    title: 'a full parameter',
    parameter: {
      DSMRangeFrom: 2.5,
      DSMRangeTo: '4.5',
      LastReading: 3.6,
      IsDSMMetReMandatory: true,
      DSMMeterFormatIDPK: 41,
      DSMMeasurableFactorID: 10,
      DSMMeasurableFactorID1: 11,
      DSMMeasurableFactorID2: 12,
      DSMMeasurableFactorID3: 13,
      DSMMeasurableFactorID4: 14,
      ClusterColumnNo: '-3.50',
      RptColumnNo: 'Needle sticks, tapped it',
    },
    row,
    slots: [0, 0, 2.5, '4.5', 3.6, '-3.50', true, 'Needle sticks, tapped it', 0, 0, false, null, 81, 41, 10, 11, 12, 13, 14, true, false],
  },
  {
    title: 'a typed zero is sent, a zero of the row counts as empty',
    parameter: { DSMRangeFrom: 0, DSMRangeTo: null, LastReading: 0, DSMMeasurableFactorID: null, ClusterColumnNo: '0', RptColumnNo: '' },
    row: rowWithoutIds,
    slots: [0, 0, '', '', '', '0', false, '', 0, 0, false, null, null, 0, 0, 0, 0, 0, 0, true, false],
  },
])('form 1021: $title', ({ parameter, row: inspection, slots }) => {
  expect(meterReadingRecord(parameter, inspection, author)).toEqual(positional([...slots, ...signed]));
});

// Cleaning drops the colon and the line break without putting a space in their place, so 'Topped
// up:\noil' becomes 'Topped upoil'. The point in '12.5 h' survives because values aren't cleaned.
test.each([
  {
    title: 'values are sent as typed, texts are cleaned',
    entries: {
      SwitchOSCheckStatus: true,
      InspectionOSStartValue: '0',
      InspectionOSEndValue: '12.5 h',
      InspectionOSActionTaken: 'Topped up:\noil',
      InspectionOSTechRemark: 'Runs well!',
    },
    row,
    slots: [91, 1, 0, 'OK', '0', '12.5 h', 'Topped upoil', 'Runs well', false, null, 2, 61, 502, 81, 1, true, false],
  },
  {
    title: 'empty values are null, a text of symbols only is empty',
    entries: { ...initialState, InspectionOSActionTaken: '?!' },
    row: rowWithoutIds,
    slots: [null, 1, 0, 'NOT OK', null, null, '', null, false, null, null, null, null, null, 2, true, false],
  },
])('form 1022: $title', ({ entries, row: inspection, slots }) => {
  expect(operationStatusRecord(entries, inspection, author)).toEqual(positional([...slots, ...signed]));
});

test('typed readings follow their parameter when the list is loaded again in another order', () => {
  // Gives parameter 1 'reading 0' and the two parameters with ID 2 'reading 1' and 'reading 2'.
  const typed = [1, 2, 2].map((id, index) => ({ DSMMeterFormatIDPK: id, ClusterColumnNo: `reading ${index}`, RptColumnNo: '' }));
  const loaded = [2, 3, 1, 2].map((id) => ({ DSMMeterFormatIDPK: id }));
  // The first 2 takes 'reading 1', 3 finds nothing, 1 takes 'reading 0', and the second 2 gets the
  // 'reading 2' that is left.
  expect(withEntries(loaded, typed).map(({ ClusterColumnNo }) => ClusterColumnNo)).toEqual(['reading 1', '', 'reading 0', 'reading 2']);
});
