import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { View } from 'react-native';

import { ScrollToField } from '../widgets/FieldScroll';
import { showToast } from './queue';

/** Why a form can't be sent yet, and the `name` of the field that must change. */
export type Refusal = readonly [field: string, reason: string];

type Field = {
  has(name: string): boolean;
  /** Gets undefined when the mark is outdated. */
  mark(refusal: Refusal | undefined): void;
};

/** The fields of all mounted screens, the newest last. */
const fields = new Set<Field>();
let marked: Field | undefined;

/**
 * Shows why a form is refused, marks the field and scrolls to it. Returns false if there is no refusal. Call it in that case
 * too: the last mark may be outdated because another field has changed.
 */
export function refuse(refusal: Refusal | undefined, show: (reason: string) => unknown = showToast): boolean {
  marked?.mark(undefined);
  marked = undefined;
  if (!refusal) return false;
  const [name, reason] = refusal;
  // Covered screens can have a field of the same name.
  marked = [...fields].findLast((field) => field.has(name));
  marked?.mark(refusal);
  void show(reason);
  return true;
}

/** Calls `mark` when `refuse` names a field of the caller. */
export function useRefusal(field: Field): void {
  const has = useEffectEvent(field.has);
  const mark = useEffectEvent(field.mark);
  useEffect(() => {
    const latest: Field = { has: (name) => has(name), mark: (refusal) => mark(refusal) };
    fields.add(latest);
    return () => void fields.delete(latest);
  }, []);
}

/**
 * The error below a field: the given one, or the reason for which `refuse` has marked it, until its value changes. The ref
 * belongs on the view to scroll to. Also returns the last reason, which stays until the next `refuse`.
 */
export function useFieldError(name: string | undefined, value: unknown, error = '') {
  const area = useRef<View>(null);
  const scrollToField = use(ScrollToField);
  const [refused, setRefused] = useState({ reason: '', value });
  const scrollHere = useEffectEvent(() => void (area.current && scrollToField(area.current)));
  useRefusal({ has: (other) => other === name, mark: (refusal) => setRefused({ reason: refusal?.[1] ?? '', value }) });

  // A second refusal for the same reason scrolls again.
  useEffect(() => {
    if (refused.reason !== '') scrollHere();
  }, [refused]);

  return [area, error || (refused.value === value ? refused.reason : ''), refused.reason] as const;
}
