/*
 * Shows a message in a row, with a retry button beside it only when the caller passes `onRetry`.
 * The message is used twice: as the visible text, which is marked as an alert, and as the argument
 * of the announcing hook.
 */
import { StyleSheet, View } from 'react-native';

import { useAnnounced } from '@/platform/announce';

import { useReportFooterHeight } from '../dialogs/footerHeight';
import { line, space, surface } from '../theme/look';
import { AppText } from './AppText';
import { Button } from './Button';

/** Stands below a list and says why its rows are incomplete or old. */
export function FailureBar({ message, onRetry }: { message: string; onRetry?(): void }) {
  useAnnounced(message);
  // Runs after each layout change of the bar, for example when a longer message wraps to more
  // lines.
  const onLayout = useReportFooterHeight('band');
  return (
    <View onLayout={onLayout} style={styles.bar}>
      <AppText color="quiet" role="alert" aria-live="polite" style={styles.message}>
        {message}
      </AppText>
      {onRetry && <Button title="Try again" kind="second" onPress={onRetry} />}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.card,
    padding: space.part,
    paddingLeft: space.sheet,
    backgroundColor: surface.card,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: line.hair,
  },
  message: { flex: 1 },
});
