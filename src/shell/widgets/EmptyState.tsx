import { StyleSheet, View } from 'react-native';

import { space, surface } from '../theme/look';
import { Dots } from './Dots';
import { LoadFailure } from './LoadFailure';
import { Picture } from './Picture';

type Props = {
  loading?: boolean;
  /** Why the rows could not be loaded. */
  failure?: string;
  onRetry?(): void;
  /** Set when it is the only child of a `ScrollPage`, to cover the page's vertical padding. */
  inPage?: boolean;
};

/** What stands in place of rows: the loader while they are on their way, why they failed, or the picture of an empty tray. */
export function EmptyState({ loading = false, failure, onRetry, inPage = false }: Props) {
  return (
    <View style={[styles.middle, inPage && styles.page]}>
      {loading ? (
        <Dots />
      ) : failure ? (
        <LoadFailure message={failure} onRetry={onRetry} />
      ) : (
        <Picture name="no-data" size={150} label="No data" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, minHeight: 200, alignItems: 'center', justifyContent: 'center', backgroundColor: surface.card },
  page: { marginVertical: -space.card },
});
