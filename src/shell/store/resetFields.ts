import { cdispatch } from '.';
import { initialState } from './initialState';
import type { Field } from './reducer';

/** Sets fields back to their initial values. */
export function resetFields(fields: readonly Field[]): void {
  for (const type of fields) cdispatch({ type, payload: initialState[type] });
}
