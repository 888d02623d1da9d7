import type { Value } from '../store/records';

/** The slots of a request: null means "not filled", undefined omits the slot. */
export type Slots = Record<string, Value>;

const numbered = (count: number, filled: Slots): Slots => {
  const empty = Object.fromEntries(Array.from({ length: count }, (_, index) => [`p${index + 1}`, null]));
  const unknown = Object.keys(filled).find((slot) => !(slot in empty));
  if (unknown) throw new Error(`A request with ${count} slots has no ${unknown}.`);
  return { ...empty, ...filled };
};

/** A search text as a "contains" pattern, or null when empty. Pasted text often ends in a blank. */
export const likePattern = (text: string): string | null => (text.trim() === '' ? null : `%${text.trim()}%`);

export type Paging = { page?: number; size?: number };
/** The user group and user slots; the stored values by default. */
export type Keys = { group: Value; user: Value };

export const commonSelectBody = (kind: string, filled: Slots, { page = 1, size = 10 }: Paging, { group, user }: Keys) => ({
  data: { ...numbered(10, filled), PageIndex_int: page, PageSize_int: size, Type_varchar: kind, UserGroupKey: group, UserAccessKey: user },
});

/** The number of columns in each form's select. */
const columns = {
  10: 25,
  297: 152,
  310: 149,
  473: 111,
  497: 67,
  524: 101,
  700: 172,
  701: 169,
  831: 14,
  867: 64,
  898: 17,
  899: 76,
  1908: 22,
} as const;
export type Form = keyof typeof columns;

/** The columns of a form as filters, then page, size, key, order, sort, user group and user. */
export function formSelectBody(form: Form, key: string, filled: Slots, { page = 1, size = 10 }: Paging, { group, user }: Keys) {
  const count = columns[form];
  const control = [page, size, key, null, null, group, user].map((value, index) => [`p${count + 1 + index}`, value]);
  return { data: { ...numbered(count, filled), ...(Object.fromEntries(control) as Slots) } };
}

/** A positional record p1, p2, … of a form, from its values in order. */
export const positional = (values: readonly Value[]): Slots => Object.fromEntries(values.map((value, index) => [`p${index + 1}`, value]));
