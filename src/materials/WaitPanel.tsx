import { StyleSheet, View } from 'react-native';

import { space, surface } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Dots } from '@/shell/widgets/Dots';

/** A loader that covers its parent. What lies below stays mounted and keeps its scroll position. */
export const WaitPanel = () => (
  <View style={styles.panel}>
    <Dots />
    <AppText color="quiet">Please wait while processing</AppText>
  </View>
);

const styles = StyleSheet.create({
  panel: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center', gap: space.card, backgroundColor: surface.card },
});
