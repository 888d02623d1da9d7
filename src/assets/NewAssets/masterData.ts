import type { PagedRow } from '@/shell/hooks/pages';
import type { Answer } from '@/shell/service';
import { getState } from '@/shell/store';
import type { State } from '@/shell/store/initialState';
import { resetFields } from '@/shell/store/resetFields';

import { fillColumns, idColumns, searchColumns, selectFromRegistry } from '../assetSelect';

/** Each subject has a query kind (`MakeIDPK`) and two store fields (`MakeName`, `MakeID`). */
const subjects = [
  'Division',
  'Discipline',
  'Priority',
  'Condition',
  'Status',
  'Make',
  'Model',
  'Contract',
  'Locality',
  'Building',
  'Floor',
  'Spot',
] as const;

export type Subject = (typeof subjects)[number];
export type MasterDataKind = `${Subject}IDPK`;
export type Choices = Pick<State, `${Subject}Name` | `${Subject}ID`>;

export const nameFields = subjects.map((subject) => `${subject}Name` as const);
export const idFields = subjects.map((subject) => `${subject}ID` as const);

export const subjectOf = (kind: MasterDataKind) => kind.replace('IDPK', '') as Subject;

export const clearChoices = (cleared: readonly Subject[] = subjects): void =>
  resetFields(cleared.flatMap((subject) => [`${subject}Name`, `${subject}ID`] as const));

/** Every choice but the priority narrows the lists. */
const chosenIds = (choices: Choices) =>
  Object.fromEntries(
    subjects
      .filter((subject) => subject !== 'Priority')
      .map((subject) => `${subject}ID` as const)
      .map((field) => [field, choices[field] === '0' ? null : choices[field]]),
  );

/** The values of one kind: those that match a search text, or without one those that fit the choices made so far. */
export function LoadMasterData(kind: MasterDataKind, search = ''): Promise<Answer<PagedRow>> {
  const filters = search === '' ? chosenIds(getState()) : fillColumns(searchColumns, `%${search}%`);
  return selectFromRegistry(kind, { ...fillColumns(idColumns, ''), ...filters }, 1, 500);
}
