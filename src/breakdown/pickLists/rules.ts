import type { Refusal } from '@/shell/dialogs';
import { cleanText } from '@/shell/service/cleanText';
import { hasValue, sameId } from '@/shell/store/compare';
import type { State } from '@/shell/store/initialState';
import type { SiteSettingRecord } from '@/shell/store/rows/pickLists';

import type { PickList } from './lists';

type Settings = State['SiteSettingListedDatas'];
type Entries = Pick<State, PickList['pickedField'] | PickList['typedField'] | 'SelectedCCmComplaint'>;

/** A flag is on when it is 0. Without site settings every flag is on. */
const isOn = (settings: Settings, flag: string) => Array.isArray(settings) || sameId((settings as SiteSettingRecord)[flag], 0);

export const isMandatory = (list: PickList, settings: Settings): boolean => isOn(settings, list.mandatoryFlag);

export const acceptsTypedText = (list: PickList, settings: Settings): boolean => isOn(settings, list.freeTextFlag);

const savedValue = ({ savedColumn }: PickList, { SelectedCCmComplaint: [row] }: Entries) =>
  savedColumn === undefined ? undefined : row?.[savedColumn];

/** Blanks alone count as nothing typed. */
const typedText = ({ typedField }: PickList, state: Entries) => (state[typedField].trim() === '' ? '' : state[typedField]);

/** The value that is shown and sent: the picked row's name, else the typed text, else what the work order has saved. */
export function pickListValue(list: PickList, state: Entries): string | null {
  const [picked] = state[list.pickedField];
  const value = picked ? picked[list.nameColumn] : typedText(list, state) || savedValue(list, state);
  return hasValue(value) ? String(value) : null;
}

/** Unlike `pickListValue`, this accepts an empty text saved on the work order: only a missing one counts as no value. */
function isFilled(list: PickList, state: Entries): boolean {
  const typed = typedText(list, state);
  const hasTypedText = list.cleaned ? cleanText(typed).trim() !== '' : typed !== '';
  return state[list.pickedField].length > 0 || hasTypedText || (savedValue(list, state) ?? null) !== null;
}

/** For the first mandatory list that has no value. The field has the name of the list's kind. */
export function pickListRefusal(lists: Record<string, PickList>, state: State): Refusal | undefined {
  const missing = Object.values(lists).find((list) => isMandatory(list, state.SiteSettingListedDatas) && !isFilled(list, state));
  return missing && [missing.kind, missing.refusal];
}
