import { StyleSheet, View } from 'react-native';

import { space } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { Button } from './Button';

/** Says why rows are missing, in their place or under the last one. */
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
