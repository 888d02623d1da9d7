import { StyleSheet, View } from 'react-native';

import { space } from '../theme/look';
import { AppText } from './AppText';
import { Button } from './Button';

/** Says why rows are missing, in their place or under the last one. */
export function LoadFailure({ message, onRetry }: { message: string; onRetry?(): void }) {
  return (
    <View style={styles.failure}>
      <AppText color="quiet" style={styles.message}>
        {message}
      </AppText>
      {onRetry && <Button title="Try again" kind="second" onPress={onRetry} />}
    </View>
  );
}

const styles = StyleSheet.create({
  failure: { alignItems: 'center', gap: space.card, padding: space.sheet },
  message: { textAlign: 'center' },
});
