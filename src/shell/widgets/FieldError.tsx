import { StyleSheet } from 'react-native';

import { space, type } from '../theme/look';
import { AppText } from './AppText';

/** The validation error below a field. It is no live region, because a toast or an alert tells the user about a refused form. */
export const FieldError = ({ id, text }: { id?: string; text: string }) => (
  <AppText nativeID={id} color="red" style={styles.reason}>
    {text}
  </AppText>
);

/** Accessibility props that link a field to its `FieldError`. */
export const errorProps = (id: string, error: string) =>
  error === '' ? undefined : { accessibilityHint: error, 'aria-invalid': true, 'aria-describedby': id };

const styles = StyleSheet.create({
  reason: { fontSize: type.label.fontSize, marginTop: space.pair, marginLeft: space.card },
});
