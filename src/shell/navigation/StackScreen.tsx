import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';

/**
 * In a browser the stack sets `display: none` on covered screens, so that their lists lose their height and scroll position.
 * It leaves everything below a transparent screen in place, which `StackScreen` then hides without changing its layout.
 */
export const keepsLayout = Platform.OS === 'web' && ({ presentation: 'transparentModal' } as const);

export function StackScreen({ children }: { children: ReactNode }) {
  const isCovered = !useIsFocused();
  return <View style={[styles.screen, Platform.OS === 'web' && isCovered && hidden]}>{children}</View>;
}

const hidden = { visibility: 'hidden' } as ViewStyle;
const styles = StyleSheet.create({ screen: { flex: 1 } });
