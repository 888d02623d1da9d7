import type { State } from './initialState';

/** Fields that start with their value and keep it. */
const fixed = ['BDMAnaIsAssetdata', 'SiteStatusData', 'SiteStatusPageChange', 'ToggleListedDatas'] as const;

export type Field = Exclude<keyof State, (typeof fixed)[number]>;

/** Replaces one field. The payload is stored itself, never a copy. */
export type StoreAction = { [Name in Field]: { type: Name; payload: State[Name] } }[Field];

export function l1Reducer(state: State, { type, payload }: StoreAction): State {
  if (!Object.hasOwn(state, type) || (fixed as readonly string[]).includes(type)) {
    throw new Error(`Unhandled action type: ${type}`);
  }
  return { ...state, [type]: payload };
}
