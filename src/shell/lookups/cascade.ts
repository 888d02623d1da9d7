export type CascadeEvent = 'pick' | 'clear' | 'open';

/** For each field of a form, the fields that are emptied when it is picked, cleared or opened. Each form has its own table. */
export type Cascade<Form> = { readonly [Field in keyof Form]?: { readonly [Event in CascadeEvent]?: readonly (keyof Form)[] } };

/** The fields that an event empties, each with its value from `empty`. Clearing a field always empties the field itself. */
export function cascade<Form>(table: Cascade<Form>, event: CascadeEvent, field: keyof Form, empty: Form): Partial<Form> {
  const fields = [...(event === 'clear' ? [field] : []), ...(table[field]?.[event] ?? [])];
  return Object.fromEntries(fields.map((name) => [name, empty[name]])) as Partial<Form>;
}
