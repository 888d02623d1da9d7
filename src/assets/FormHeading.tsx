import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { margin, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';

/** The heading above a form's cards, with an optional caption at its right. */
export const FormHeading = ({ title, children }: { title: string; children?: ReactNode }) => (
  <View style={styles.row}>
    <AppText kind="title" role="heading" style={styles.title}>
      {title}
    </AppText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginHorizontal: margin, paddingHorizontal: space.card },
  title: { flex: 1 },
});
