import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { View } from 'react-native';

import { ScrollToField } from '../widgets/FieldScroll';
import { showToast } from './queue';

/** Why a form can't be sent yet, and the `name` of the field that must change. */
export type Refusal = readonly [field: string, reason: string];

type Field = { name: string; mark(reason: string): void };

/** The fields of all mounted screens, the newest last. */
const fields = new Set<Field>();
let marked: Field | undefined;

/**
 * Shows why a form is refused, marks the field and scrolls to it. Returns false if there is no refusal. Call it in that case
 * too: the last mark may be outdated because another field has changed.
 */
export function refuse(refusal: Refusal | undefined, show: (reason: string) => unknown = showToast): boolean {
  marked?.mark('');
  marked = undefined;
  if (!refusal) return false;
  const [name, reason] = refusal;
  // Covered screens can have a field of the same name.
  marked = [...fields].findLast((field) => field.name === name);
  marked?.mark(reason);
  void show(reason);
  return true;
}

/**
 * The error below a field: the given one, or the reason for which `refuse` has marked it, until its value changes. The ref
 * belongs on the view to scroll to.
 */
export function useFieldError(name: string | undefined, value: unknown, error = '') {
  const area = useRef<View>(null);
  const scrollToField = use(ScrollToField);
  const [refused, setRefused] = useState({ reason: '', value });
  const mark = useEffectEvent((reason: string) => setRefused({ reason, value }));
  const scrollHere = useEffectEvent(() => void (area.current && scrollToField(area.current)));

  useEffect(() => {
    if (name === undefined) return undefined;
    const field = { name, mark: (reason: string) => mark(reason) };
    fields.add(field);
    return () => void fields.delete(field);
  }, [name]);

  // A second refusal for the same reason scrolls again.
  useEffect(() => {
    if (refused.reason !== '') scrollHere();
  }, [refused]);

  return [area, error || (refused.value === value ? refused.reason : '')] as const;
}
