import { StyleSheet } from 'react-native';

import { useAnnounced } from '@/platform/announce';

import { space, type } from '../theme/look';
import { AppText } from './AppText';

/** The validation error below a field. */
export function FieldError({ id, text }: { id: string; text: string }) {
  useAnnounced(text);
  return (
    <AppText nativeID={id} color="red" role="alert" aria-live="polite" style={styles.reason}>
      {text}
    </AppText>
  );
}

/** Accessibility props that link a field to its `FieldError`. */
export const errorProps = (id: string, error: string) =>
  error === '' ? undefined : { accessibilityHint: error, 'aria-invalid': true, 'aria-describedby': id };

const styles = StyleSheet.create({
  reason: { fontSize: type.label.fontSize, marginTop: space.pair, marginLeft: space.card },
});
