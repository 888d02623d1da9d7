import { StyleSheet, View } from 'react-native';

import { useAnnounced } from '@/platform/announce';

import { line, space, surface } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { Button } from './Button';

type Props = {
  message: string;
  onRetry?(): void;
  /** A bar below the rows that are on view. Screen readers announce it. */
  bar?: boolean;
};

/** Says why rows are missing, in their place or below them. */
export function LoadFailure({ message, onRetry, bar = false }: Props) {
  useAnnounced(bar ? message : '');
  return (
    <View style={bar ? styles.bar : styles.failure}>
      <AppText color="quiet" {...(bar && announced)} style={bar ? styles.text : styles.message}>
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

const announced = { role: 'alert', 'aria-live': 'polite' } as const;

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
