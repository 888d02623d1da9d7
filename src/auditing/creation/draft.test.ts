/*
 * Drives the draft helpers through the shared store: the cases fill the choice and list fields of
 * the pickers with dispatched actions, call preparePicker or missingField, and read the effect
 * back through currentDraft and getState. The store outlives a case, so each one starts with
 * chooseAllBut, which overwrites what the previous case left. The tables pin which choices and
 * cached rows a picker empties, the order in which its needs are checked, and the order of the
 * required fields.
 */
import { cdispatch, getState } from '@/shell/store';
import { resetFields } from '@/shell/store/resetFields';

import { currentDraft, missingField, preparePicker } from './draft';
import { pickerKeys, pickers, type PickerKey } from './pickers';

function chooseAllBut(missing: readonly (PickerKey | 'name')[]) {
  for (const key of pickerKeys) {
    const { choiceField, listField, idColumn } = pickers[key];
    cdispatch({ type: choiceField, payload: missing.includes(key) ? [] : { [idColumn]: 7 } });
    // Rows are cached for the missing pickers too, so a list that is empty later can only have
    // been emptied by preparePicker.
    cdispatch({ type: listField, payload: [{ [idColumn]: 7 }] });
  }
  // One space already counts as a name, because missingField compares with the empty string
  // without trimming.
  cdispatch({ type: 'SearchCreateAuditNameData', payload: missing.includes('name') ? '' : ' ' });
}

/**
 * The result follows the order of pickerKeys, so the expected arrays have to be written in that
 * order too.
 */
const emptyChoices = () => pickerKeys.filter((key) => currentDraft()[key] === null);

test.each<[PickerKey, PickerKey[]]>([
  ['priority', []],
  ['contract', ['contract', 'location', 'building', 'floor', 'spot']],
  ['division', []],
  ['category', ['subCategory', 'location']],
  ['subCategory', []],
  ['location', ['location', 'building', 'floor', 'spot']],
  ['building', ['building', 'floor', 'spot']],
  ['floor', ['floor', 'spot']],
  ['spot', ['spot']],
])('opening the %s picker empties %j and the cached rows below it', (key, emptied) => {
  chooseAllBut([]);
  expect(preparePicker(key)).toBeUndefined();
  expect(emptyChoices()).toEqual(emptied);
  // The opened picker keeps its own cached rows even where its own choice is emptied: opening
  // building empties three choices, but only the rows of floor and spot.
  expect(pickerKeys.filter((one) => getState()[pickers[one].listField].length === 0)).toEqual(emptied.filter((one) => one !== key));
});

test.each<[PickerKey, PickerKey[], string]>([
  ['subCategory', ['category'], 'Please Select Audit Category'],
  ['location', ['contract', 'category', 'subCategory'], 'Please Select Contract'],
  ['location', ['category', 'subCategory'], 'Please Select Audit Category'],
  ['location', ['subCategory'], 'Please Select Audit Sub Category'],
  ['building', ['location'], 'Please Select Location'],
  ['floor', ['building'], 'Please Select Building'],
  ['spot', ['floor'], 'Please Select Floor'],
])('the %s picker stays closed and empties nothing without %j', (key, missing, message) => {
  chooseAllBut(missing);
  // The needs are searched in order, so with contract, category and subCategory all missing it is
  // contract that is reported.
  expect(preparePicker(key)).toEqual([missing[0], message]);
  expect(emptyChoices()).toEqual(missing);
});

test('the first empty required field is reported, and the spot is optional', () => {
  chooseAllBut(['spot']);
  expect(missingField()).toBeUndefined();
  // Nothing is refilled between the steps, so each newly emptied field precedes all those already
  // empty and must take over the report. The trailing space in 'Division ' produces the two spaces
  // of that message.
  const fromLastToFirst = [
    ['SelectedCreateAuditFloorData', 'floor', 'Floor'],
    ['SelectedCreateAuditBuildingData', 'building', 'Building'],
    ['SelectedCreateAuditLocationData', 'location', 'Location'],
    ['SelectedCreateAuditSubCategoryData', 'subCategory', 'Audit Sub Category'],
    ['SelectedCreateAuditCategoryData', 'category', 'Audit Category'],
    ['SelectedCreateAuditDivisionData', 'division', 'Division '],
    ['SelectedCreateAuditContractData', 'contract', 'Contract'],
    ['SearchCreateAuditNameData', 'name', 'Name'],
    ['SelectedCreateAuditPriorityData', 'priority', 'Priority'],
  ] as const;
  for (const [field, key, label] of fromLastToFirst) {
    resetFields([field]);
    expect(missingField()).toEqual([key, `${label} Field Should not be Empty`]);
  }
});
