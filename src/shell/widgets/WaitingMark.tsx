import { StyleSheet, View } from 'react-native';

import { lift, radius, space, surface } from '../theme/look';
import { Dots } from './Dots';

/** A loading indicator over rows that are about to be replaced. */
export const WaitingMark = ({ label }: { label: string }) => (
  <View pointerEvents="none" style={styles.mark}>
    <Dots label={label} />
  </View>
);

const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    top: space.part,
    alignSelf: 'center',
    padding: space.card,
    borderRadius: radius.pill,
    backgroundColor: surface.card,
    boxShadow: lift,
  },
});
