import { KeyboardAvoidingView, type KeyboardAvoidingViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/**
 * Ends where a phone's keyboard begins. What stands at its foot keeps clear of the phone's lower edge by itself, so
 * that much of it lies under the keyboard. It takes no bottom padding: the keyboard's replaces it.
 */
export function AboveKeyboard(props: KeyboardAvoidingViewProps) {
  const { bottom } = useSafeAreaInsets();
  return <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={-bottom} {...props} />;
}
