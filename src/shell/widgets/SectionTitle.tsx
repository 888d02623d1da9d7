import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { margin, space } from '../theme/look';
import { AppText } from './AppText';
import { Icon, type Glyph } from './Icon';

type Props = {
  title: string;
  icon?: Glyph;
  /** Adds the gap that a list doesn't leave below its header. */
  inList?: boolean;
  /** A caption or button at the right. */
  children?: ReactNode;
};

/** A heading above cards. It starts where the text inside them starts. */
export const SectionTitle = ({ title, icon, inList = false, children }: Props) => (
  <View style={[styles.row, inList && styles.inList]}>
    {icon && <Icon {...icon} size={20} />}
    <AppText kind="title" role="heading" style={styles.title}>
      {title}
    </AppText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.part, marginHorizontal: margin, paddingHorizontal: space.card },
  inList: { paddingBottom: space.cards },
  title: { flex: 1 },
});
