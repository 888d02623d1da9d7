/*
 * Checks the path from the form's entries to the records that are sent, without a screen or the
 * service. It covers the cleaned texts and id columns, the picture records, the order of the
 * mandatory checks and the emptying of dependent pickers. The cases share one complete set of
 * texts and choices, and each changes only what it is about.
 */
import { namedRecord } from '@/capture/media/mediaRecord';
import { cascade } from '@/shell/lookups/cascade';

import { dependents, incidentRecord, missingEntry, noChoices, type Choices } from './Incidentdetails/form';
import { photoMedia, signatureMedium } from './pictures';
import { IncidentRegistryRecord } from './registryRecord';

const time = '2026-03-05 07:09:00';
/**
 * Comma, exclamation mark, line break, accented letter and full stop are all removed by the
 * cleaning, so each filled text shows a difference.
 */
const texts = { Incidents: 'Leak, level 2!', Reason: 'Worn\nseal', Actiontaken: 'Café closed', Recommendation: '', Remarks: 'No. 4' };
/**
 * Numbers the pickers by their place in noChoices: type is 1, contract 2, and so on up to division
 * 7. As every id differs, two swapped columns fail the test, but so does a new order of the keys
 * in noChoices.
 */
const choices = Object.fromEntries(Object.keys(noChoices).map((name, index) => [name, { id: index + 1, name }])) as Choices;

test('the registry record has the cleaned texts, each id in its column and the time of the registration', () => {
  // The form's date and time differ from `time` on purpose, which proves that the date column
  // takes the moment of registration. toMatchObject ignores columns that are not listed.
  expect(IncidentRegistryRecord(incidentRecord(texts, choices, '04-03-2026', '23:50'), '15', time)).toMatchObject({
    IncidentName_varchar: 'Leak level 2',
    InsReason_varchar: 'Wornseal',
    InsActionTaken_varchar: 'Caf closed',
    InsRecommendation_varchar: '',
    Remarks_varchar: 'No 4',
    IncidentTypeID_int: 1,
    ContractID_int: 2,
    LocalityID_int: 3,
    BuildingID_int: 4,
    FloorID_int: 5,
    SpotID_int: 6,
    DivisionID_int: 7,
    IncidentDate_datetime: time,
  });
});

test('only the first photo is the default picture, and a name without an extension has no type', () => {
  const photos = ['After_a.jpeg', 'After_b'].map((filename) => ({
    filename,
    ImgPath: 'data:',
    ImgCode: '25',
    AdminImageIDPK: '' as const,
  }));
  const signature = { value: '3', filename: '1.png', signname: 'Tech1.png', base64: 'data:', ImgCode: '26', AdminImageIDPK: null };
  // The signature goes last, after two photos, and the third expected row shows that it is not the
  // default.
  const records = [...photoMedia(photos, 9, time), signatureMedium(signature, 9, time)].map((medium) => namedRecord(medium, '15'));
  expect(records.map((one) => [one.ImageName_varchar, one.ImgType_varchar, one.IsDefault_bit, one.TransTypeID_int])).toEqual([
    ['After_a.jpeg', 'jpeg', 1, '1'],
    ['After_b', undefined, 0, '1'],
    ['Tech1.png', 'png', 0, '3'],
  ]);
});

// Each case gives the changed texts, the pickers to empty and the expected message. Text in a
// script that the cleaning removes counts as empty. With division, spot and location all missing,
// the message names location, so the order of placePickers decides and not the order given here.
test.each([
  [{ Incidents: '' }, ['type'], 'Incident should not be empty'],
  [{ Incidents: 'تسرب مياه' }, [], 'Incident should not be empty'],
  [{ Actiontaken: '' }, ['type'], 'Select Incident Type'],
  [{ Actiontaken: '???' }, ['contract'], 'Action taken should not be empty'],
  [{}, ['division', 'spot', 'location'], 'Select Location'],
  [{}, ['division'], 'Select Division'],
  [{ Incidents: ' ', Reason: '', Remarks: '' }, [], undefined],
])('the form with %j and without %j: %s', (changed, missing, message) => {
  const emptied = Object.fromEntries(missing.map((name) => [name, noChoices.type]));
  // Only the message of the refusal is compared. A complete form gives undefined, as the last case
  // expects.
  expect(missingEntry({ ...texts, ...changed }, { ...choices, ...emptied })?.[1]).toBe(message);
});

// A clear lists the picker itself, but a pick does not, because the form sets the picked value
// itself. Comparing the key arrays also fixes their order.
test.each([
  ['pick', 'contract', ['location', 'building', 'floor', 'spot']],
  ['pick', 'building', []],
  ['pick', 'floor', ['spot']],
  ['clear', 'location', ['location', 'building', 'floor', 'spot']],
] as const)('a %s of the %s empties %j', (event, name, emptied) => {
  expect(Object.keys(cascade(dependents, event, name, noChoices))).toEqual(emptied);
});
