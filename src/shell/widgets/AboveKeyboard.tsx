import { View, type ViewProps } from 'react-native';

import { useKeyboardOverlap } from '@/platform/keyboard';

/**
 * A view whose content ends above the keyboard. Its own bottom padding is replaced. `KeyboardAvoidingView` is not used
 * because on Android it leaves its padding behind and misses a keyboard that is already open.
 */
export function AboveKeyboard({ style, ...view }: ViewProps) {
  return <View {...view} style={[style, { paddingBottom: useKeyboardOverlap() }]} />;
}
