/*
 * Puts the given store fields back to the values in `initialState`, one dispatch per field.
 */
import { cdispatch } from '.';
import { initialState } from './initialState';
import type { Field } from './reducer';

export function resetFields(fields: readonly Field[]): void {
  for (const type of fields) cdispatch({ type, payload: initialState[type] });
}
