import { StyleSheet, View } from 'react-native';

import { surface } from '../theme/look';
import { Dots } from './Dots';
import { Picture } from './Picture';

/** What stands in place of rows: the loader while they are on their way, else the picture of an empty tray. */
export function Nothing({ loading = false }: { loading?: boolean }) {
  return (
    <View style={[styles.middle, !loading && styles.empty]}>
      {loading ? <Dots /> : <Picture name="no-data" size={150} label="No data" />}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, minHeight: 200, alignItems: 'center', justifyContent: 'center' },
  empty: { backgroundColor: surface.card },
});
