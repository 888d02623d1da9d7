/*
 * Compares a record with a table of rules and throws at the first slot that breaks its rule. A
 * rule that is a function is called with the value and the call; any other rule is compared
 * strictly, so 10 does not match "10". Slots that the layout does not name are ignored.
 */
import { isDateTime } from './dates';
import { BadRequest, type Call, type Slot, type Slots } from './module';

/** What a slot must hold: exactly this value, or anything that passes this test. */
export type SlotRule = Slot | ((value: Slot, call: Call) => boolean);

export type Layout = Record<string, SlotRule>;

export const slotTests = {
  any: () => true,
  id: (value: Slot) => Number(value) > 0,
  time: isDateTime,
  text: (value: Slot) => typeof value === 'string',
  /** Letters, digits and blanks only. */
  cleaned: (value: Slot) => typeof value === 'string' && /^[A-Za-z0-9 ]*$/.test(value),
  // Number(null) is 0, so without the first test null would count as a rating of 0.
  rating: (value: Slot) => value !== null && Number(value) >= 0 && Number(value) <= 10,
  user: (value: Slot, { person }: Call) => value === String(person?.id),
};

export const orNull = (test: (value: Slot) => boolean) => (value: Slot) => value === null || test(value);

/** Numbers a positional layout: p1, p2, … */
export const numbered = (rules: readonly SlotRule[]) => Object.fromEntries(rules.map((rule, index) => [`p${index + 1}`, rule]));

export function checkLayout(call: Call, record: Slots, layout: Layout): void {
  for (const [name, rule] of Object.entries(layout)) {
    const value = record[name];
    // A slot left out of the record fails even under `any`; where null is allowed, it has to be
    // sent.
    const isRight = value !== undefined && (typeof rule === 'function' ? rule(value, call) : value === rule);
    if (!isRight) throw new BadRequest(`${name} cannot be ${JSON.stringify(value)}`);
  }
}
