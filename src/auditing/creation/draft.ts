import type { Refusal } from '@/shell/dialogs';
import { getState } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import type { Value } from '@/shell/store/records';
import { resetFields } from '@/shell/store/resetFields';

import { recordIn } from '../recordIn';
import { pickerKeys, pickers, type PickerKey } from './pickers';

/** The audit being created: its name and the id of each choice, null where there is none. */
export type AuditDraft = Record<PickerKey, Value> & { name: string };

const chosenRow = (key: PickerKey) => recordIn(getState()[pickers[key].choiceField]);

export const chosenName = (key: PickerKey): Value => chosenRow(key)?.[pickers[key].nameColumn];

export function currentDraft(): AuditDraft {
  const ids = pickerKeys.map((key) => {
    const id = chosenRow(key)?.[pickers[key].idColumn];
    return [key, hasValue(id) ? id : null];
  });
  return { ...(Object.fromEntries(ids) as Record<PickerKey, Value>), name: getState().SearchCreateAuditNameData };
}

/** Equal for two drafts that describe the same audit. */
export const draftKey = (draft: AuditDraft): string => JSON.stringify(draft);

export const resetAuditDraft = () =>
  resetFields([
    'CheckPointsData',
    'CheckPointsSelectedData',
    'SelectedCreateAuditNameData',
    ...pickerKeys.map((key) => pickers[key].choiceField),
    'ConfigIDPK',
    'displayCheckPoints',
    'SearchCreateAuditCategoryData',
    'SearchCreateAuditNameData',
  ]);

/** Empties what depends on a picker that is about to open. Returns a refusal if it can't open yet. */
export function preparePicker(key: PickerKey): Refusal | undefined {
  const { needs = [], empties = [] } = pickers[key];
  const missing = needs.find((needed) => !chosenRow(needed));
  if (missing) return [missing, `Please Select ${pickers[missing].label.trim()}`];
  resetFields(empties.map((emptied) => pickers[emptied].choiceField));
  // The cached rows of dependent lists belong to the previous choice, and must not be offered under the next one.
  resetFields(empties.filter((emptied) => emptied !== key).map((emptied) => pickers[emptied].listField));
  return undefined;
}

const requiredFields: readonly [PickerKey | 'name', string][] = [
  ['priority', 'Priority Field Should not be Empty'],
  ['name', 'Name Field Should not be Empty'],
  ['contract', 'Contract Field Should not be Empty'],
  ['division', 'Division  Field Should not be Empty'],
  ['category', 'Audit Category Field Should not be Empty'],
  ['subCategory', 'Audit Sub Category Field Should not be Empty'],
  ['location', 'Location Field Should not be Empty'],
  ['building', 'Building Field Should not be Empty'],
  ['floor', 'Floor Field Should not be Empty'],
];

/** The first required field that is empty. */
export const missingField = (): Refusal | undefined =>
  requiredFields.find(([key]) => (key === 'name' ? getState().SearchCreateAuditNameData === '' : !chosenRow(key)));
