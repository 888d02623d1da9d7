import { StyleSheet } from 'react-native';

import { space } from '../theme/look';
import { AppText } from './AppText';

/** The heading inside a card of labelled values. */
export const CardTitle = ({ title }: { title: string }) => (
  <AppText kind="strong" role="heading" style={styles.title}>
    {title}
  </AppText>
);

const styles = StyleSheet.create({ title: { paddingBottom: space.pair } });
