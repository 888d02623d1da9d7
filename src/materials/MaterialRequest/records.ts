/*
 * Builds the slots of a material request: one record for the header and one for each material.
 * Both begin with null in all their slots and then spread values over them, so a later entry wins
 * and the order matters. The module's own slots can replace the header's constants, but not the
 * slots named after them.
 */
import { positional, type Slots } from '@/shell/service';
import type { Id, Value } from '@/shell/store/records';
import type { MaterialRequestItem } from '@/shell/store/rows/materials';

import type { MaterialOrder } from '../materialModule';

/** The ids picked in the five lists of the form. */
export type Choices = Record<'department' | 'chargeLedger' | 'costLedger' | 'category' | 'store', Value>;

/** Who saves, and the time at which the form was opened. */
export type Author = { user: Value; employee: Value; time: string };

/**
 * Filling p1 up to the count first also fixes the order of the slots, since overwriting a key
 * keeps its place.
 */
const nulls = (count: number) => positional(Array.from({ length: count }, () => null));
/**
 * The value comes first, then the slot numbers: all(0, 1, 27) gives { p1: 0, p27: 0 }.
 */
const all = (value: Value, ...slots: number[]): Slots => Object.fromEntries(slots.map((slot) => [`p${slot}`, value]));

/** The request's header, form 355. */
export const MaterialRequestRecord = ({ module, row, key }: MaterialOrder, choices: Choices, { user, employee, time }: Author): Slots => ({
  ...nulls(56),
  ...all(0, 1, 10, 17, 23, 29, 32),
  ...all('', 2, 5, 6, 16, 19, 27, 33, 38, 46),
  ...all('0', 15, 20, 21, 25, 28, 34, 52),
  ...all('1', 49, 50),
  ...all(time, 3, 54, 56),
  ...all(user, 53, 55),
  ...module.headerSlots(row),
  p4: 'Tavro',
  p31: key,
  p36: module.code,
  p39: employee,
  p40: row.DivisionID ?? null,
  p41: choices.department,
  p42: row.ContractID ?? null,
  p43: row.LocalityID ?? null,
  p44: choices.category,
  p45: choices.store,
  p47: choices.chargeLedger,
  p48: choices.costLedger,
});

/** One material of the request, form 356. */
export const MaterialRequestLineRecord = (item: MaterialRequestItem, requestId: Id, { user, time }: Author): Slots => ({
  ...nulls(51),
  ...all(0, 1, 27),
  ...all('0', 14, 15, 16, 17, 18, 22, 23, 24, 36, 47),
  ...all(item.Quantity || 0, 9, 12),
  ...all(user, 48, 50),
  ...all(time, 49, 51),
  p39: requestId,
  p40: item.MaterialIDPK || 0,
  p45: item.MATUOMID ?? 0,
  p46: '1',
});
