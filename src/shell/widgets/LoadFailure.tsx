import { StyleSheet, View } from 'react-native';

import { line, space, surface } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { Button } from './Button';

type Props = {
  message: string;
  onRetry?(): void;
  /** A bar below the rows that are on view. */
  bar?: boolean;
};

/** Says why rows are missing, in their place or below them. */
export function LoadFailure({ message, onRetry, bar = false }: Props) {
  return (
    <View style={bar ? styles.bar : styles.failure}>
      <AppText color="quiet" style={bar ? styles.text : styles.message}>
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
  text: { flex: 1 },
});
