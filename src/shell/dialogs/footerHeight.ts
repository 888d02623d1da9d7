import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

import { observable } from '../store/observable';

/** A bar of buttons at the bottom edge, or the notice band on top of it. */
type FooterPart = { kind: 'bar' | 'band'; height: number };

const parts = observable<readonly FooterPart[]>([]);

/** Keeps toasts above a part of the footer while its screen is in front. Returns that part's `onLayout`. */
export function useReportFooterHeight(kind: FooterPart['kind']) {
  const [height, setHeight] = useState(0);
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return undefined;
    const part = { kind, height };
    parts.set([...parts.get(), part]);
    return () => parts.set(parts.get().filter((other) => other !== part));
  }, [kind, height, isFocused]);
  return ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height);
}

/** The height of the front screen's footer, including the bottom inset. A sheet's bar lies over the screen's own. */
export function useFooterHeight(): number {
  const all = parts.useValue();
  const tallest = (kind: FooterPart['kind']) => Math.max(0, ...all.filter((part) => part.kind === kind).map(({ height }) => height));
  return tallest('bar') + tallest('band');
}
