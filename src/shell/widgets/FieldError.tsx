import { StyleSheet } from 'react-native';

import { useAnnounced } from '@/platform/announce';

import { space, type } from '../theme/look';
import { AppText } from './AppText';

/** Why a field can't be taken, below it. */
export function FieldError({ id, text }: { id: string; text: string }) {
  useAnnounced(text);
  return (
    <AppText nativeID={id} color="red" role="alert" aria-live="polite" style={styles.reason}>
      {text}
    </AppText>
  );
}

/** Ties a field to its `FieldError`, for a screen reader that comes back to it. */
export const explainedBy = (id: string, error: string) =>
  error === '' ? undefined : { accessibilityHint: error, 'aria-invalid': true, 'aria-describedby': id };

const styles = StyleSheet.create({
  reason: { fontSize: type.label.fontSize, marginTop: space.pair, marginLeft: space.card },
});
