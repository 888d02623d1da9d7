import { StyleSheet } from 'react-native';

import { space, type } from '../theme/look';
import { AppText } from './AppText';

/** A warning below a field that blocks nothing. It changes with every key, so it is not a live region. */
export const FieldNotice = ({ id, text }: { id?: string; text: string }) =>
  text !== '' && (
    <AppText nativeID={id} color="yellow" style={styles.notice}>
      {text}
    </AppText>
  );

/** Accessibility props that link a field to its `FieldNotice`. */
export const noticeProps = (id: string, notice: string) =>
  notice === '' ? undefined : { accessibilityHint: notice, 'aria-describedby': id };

const styles = StyleSheet.create({
  notice: { fontSize: type.label.fontSize, lineHeight: type.label.lineHeight, marginTop: space.pair, marginHorizontal: space.card },
});
