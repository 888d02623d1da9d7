import { StyleSheet, View } from 'react-native';

import { space, surface } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { Dots } from './Dots';
import { LoadFailure } from './LoadFailure';
import { Picture } from './Picture';
import { TenantPicture } from './TenantPicture';

export type EmptyPicture = 'tenant' | 'app' | 'none';

type Props = {
  loading?: boolean;
  /** Why the rows could not be loaded. */
  failure?: string;
  onRetry?(): void;
  /** What an empty list shows: the tenant's own picture, the app's drawing, or nothing. */
  picture?: EmptyPicture;
  /** Set when it is the only child of a `ScrollPage`, to cover the page's vertical padding. */
  inPage?: boolean;
};

/** What stands in place of rows: the loader while they are on their way, why they failed, or the picture of an empty list. */
export function EmptyState({ loading = false, failure, onRetry, picture = 'tenant', inPage = false }: Props) {
  return (
    <View style={[styles.middle, inPage && styles.page]}>
      {loading ? (
        <Dots />
      ) : failure ? (
        <LoadFailure message={failure} onRetry={onRetry} />
      ) : (
        <View accessible role="img" accessibilityLabel="No data" style={styles.picture}>
          {picture === 'tenant' ? <TenantPicture /> : picture === 'app' && <Picture name="no-data" width="100%" height="100%" />}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, minHeight: 200, alignItems: 'center', justifyContent: 'center', backgroundColor: surface.card },
  page: { marginVertical: -space.card },
  picture: { width: moderatescale(150), height: moderatescale(150) },
});
