import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { line, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Icon } from '@/shell/widgets/Icon';

type Props = { text: string; isFirst: boolean; right?: ReactNode };

export const CheckPointLine = ({ text, isFirst, right }: Props) => (
  <View style={[styles.row, !isFirst && styles.divided]}>
    <Icon name="clipboard-check-outline" size={20} />
    <AppText kind="input" style={styles.text}>
      {text}
    </AppText>
    {right}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.card, minHeight: moderatescale(52), paddingVertical: space.part },
  divided: { borderTopWidth: 1, borderTopColor: line.hair },
  text: { flex: 1 },
});
