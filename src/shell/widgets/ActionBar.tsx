/*
 * Draws a bar with a hairline on top and lays its children out in a `ButtonRow`. Its layout
 * handler comes from `useReportFooterHeight`, under the name 'bar'.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useReportFooterHeight } from '../dialogs/footerHeight';
import { line, margin, space, surface } from '../theme/look';
import { ButtonRow } from './ButtonRow';

/** The row of buttons at the bottom of a screen: Back left, Next right. */
export function ActionBar({ children }: { children: ReactNode }) {
  // The safe-area inset is added to the padding, so the bar's background fills the strip below the
  // buttons while the buttons stay above it.
  const { bottom } = useSafeAreaInsets();
  const onLayout = useReportFooterHeight('bar');
  return (
    <View onLayout={onLayout} style={[styles.bar, { paddingBottom: space.part + bottom }]}>
      <ButtonRow>{children}</ButtonRow>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingTop: space.part,
    paddingHorizontal: margin,
    backgroundColor: surface.card,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: line.hair,
  },
});
