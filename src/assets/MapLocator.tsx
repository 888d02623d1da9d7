import { StyleSheet, View } from 'react-native';

import { ink, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Icon } from '@/shell/widgets/Icon';

/** A caption only: it opens nothing, so it is not drawn as a link. */
export const MapLocator = () => (
  <View style={styles.row}>
    <AppText kind="label" color="quiet">
      Map Locator
    </AppText>
    <Icon name="map-marker-outline" size={16} color={ink.quiet} />
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: space.pair } });
