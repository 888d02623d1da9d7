import { Platform, StyleSheet } from 'react-native';

import { AppText } from './AppText';

/**
 * Names a text field after the text with this `nativeID`. On Android, what is typed replaces the field's `accessibilityLabel`;
 * elsewhere the label is enough.
 */
export const labelledBy = (id: string) => (Platform.OS === 'android' ? { accessibilityLabelledBy: id } : undefined);

/** The text for `labelledBy` of a field that shows none. */
export const HiddenLabel = ({ id, text }: { id: string; text: string }) =>
  Platform.OS === 'android' && (
    <AppText aria-hidden nativeID={id} style={styles.hidden}>
      {text}
    </AppText>
  );

const styles = StyleSheet.create({ hidden: { position: 'absolute', opacity: 0 } });
