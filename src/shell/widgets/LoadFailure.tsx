import { StyleSheet, View } from 'react-native';

import { space } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { Button } from './Button';

/** Says why rows are missing, in their place. Where rows are on view, a `FailureBar` stands below them. */
export function LoadFailure({ message, onRetry }: { message: string; onRetry?(): void }) {
  return (
    <View style={styles.failure}>
      <AppText color="quiet" style={styles.message}>
        {message}
      </AppText>
      {onRetry && (
        <View style={styles.retry}>
          <Button title="Try again" kind="second" onPress={onRetry} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  failure: { alignItems: 'center', gap: space.card, padding: space.sheet },
  retry: { minWidth: moderatescale(128) },
  message: { textAlign: 'center' },
});
