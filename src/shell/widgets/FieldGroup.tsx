import { createContext, use, useEffect, useState, type ReactNode, type RefObject } from 'react';
import type { TextInput } from 'react-native';

type Field = RefObject<TextInput | null>;

const Fields = createContext<Set<Field> | undefined>(undefined);

/** The text fields of one form: Enter in one moves to the next, in the order in which they were mounted. */
export function FieldGroup({ children }: { children: ReactNode }) {
  const [fields] = useState(() => new Set<Field>());
  return <Fields value={fields}>{children}</Fields>;
}

/** Adds an editable field to its group. Returns a function that finds the field after it. */
export function useNextField(field: Field, editable: boolean): () => TextInput | undefined {
  const fields = use(Fields);
  useEffect(() => {
    if (!editable) return undefined;
    fields?.add(field);
    return () => void fields?.delete(field);
  }, [fields, field, editable]);
  return () => {
    const all = [...(fields ?? [])];
    return all[all.indexOf(field) + 1]?.current ?? undefined;
  };
}
