import { StyleSheet } from 'react-native';

import { space, tint } from '../theme/look';
import { AppText } from './AppText';

/** A line above the action bar that says what is left to do. */
export const NoticeBand = ({ text }: { text: string }) => (
  <AppText role="alert" color="yellow" style={styles.band}>
    {text}
  </AppText>
);

const styles = StyleSheet.create({
  band: { flexShrink: 0, backgroundColor: tint.yellow, paddingVertical: space.part, paddingHorizontal: space.sheet },
});
