import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ColorPalette } from '../theme/ColorPalette';
import { verticalscale } from '../theme/scaling';
import { Title } from './Title';

type Props = { title: string; left?: ReactNode; right?: ReactNode };

/** The header bar, including the top safe area. */
export function Navebar({ title, left, right }: Props) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingTop: top, height: verticalscale(50) + top }]}>
      <View style={styles.slot}>{left}</View>
      <Title kind="header" color="white" numberOfLines={1} style={styles.title}>
        {title}
      </Title>
      <View style={[styles.slot, styles.right]}>{right}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', backgroundColor: ColorPalette.headercolor },
  slot: { flex: 0.5, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  title: { flex: 2, textAlign: 'center' },
});
