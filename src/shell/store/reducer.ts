/*
 * Replaces one field of the state per action, and refuses the fixed fields twice: `Field` rejects
 * them at compile time, `isWritable` at run time.
 */
import type { State } from './initialState';

/** Fields that never change. */
const fixed = ['BDMAnaIsAssetdata', 'SiteStatusData', 'SiteStatusPageChange', 'ToggleListedDatas'] as const;

export type Field = Exclude<keyof State, (typeof fixed)[number]>;

/** Replaces a field. The payload is stored by reference. */
export type ActionOn<Name extends Field> = { type: Name; payload: State[Name] };
export type StoreAction = { [Name in Field]: ActionOn<Name> }[Field];

export const isWritable = (name: string): name is Field => !(fixed as readonly string[]).includes(name);

export function l1Reducer<Name extends Field>(state: State, { type, payload }: ActionOn<Name>): State {
  // `Object.hasOwn` also refuses inherited names such as "toString". The throw comes before the
  // copy, so the state stays as it was.
  if (!Object.hasOwn(state, type) || !isWritable(type)) {
    throw new Error(`Unhandled action type: ${type}`);
  }
  return { ...state, [type]: payload };
}
