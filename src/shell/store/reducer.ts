import type { State } from './initialState';

/** Fields that start with their value and keep it. */
const fixed = ['BDMAnaIsAssetdata', 'SiteStatusData', 'SiteStatusPageChange', 'ToggleListedDatas'] as const;

export type Field = Exclude<keyof State, (typeof fixed)[number]>;

/** Replaces a field. The payload is stored itself, never a copy. */
export type ActionOn<Name extends Field> = { type: Name; payload: State[Name] };
/** Any action, for lists of them. */
export type StoreAction = { [Name in Field]: ActionOn<Name> }[Field];

export const isWritable = (name: string): name is Field => !(fixed as readonly string[]).includes(name);

export function l1Reducer<Name extends Field>(state: State, { type, payload }: ActionOn<Name>): State {
  if (!Object.hasOwn(state, type) || !isWritable(type)) {
    throw new Error(`Unhandled action type: ${type}`);
  }
  return { ...state, [type]: payload };
}
