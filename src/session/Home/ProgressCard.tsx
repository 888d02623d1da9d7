import { StyleSheet, View } from 'react-native';

import { ColorPalette } from '@/shell/theme/ColorPalette';
import { margin, radius, space, surface } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { ProgressRing } from '@/shell/widgets/ProgressRing';

/** How much of the user's work is closed. */
export function ProgressCard({ date, share }: { date: string; share?: number }) {
  return (
    <View style={styles.card}>
      <View style={styles.text}>
        <AppText kind="label" color="white">{`Today, ${date}`}</AppText>
        <AppText kind="figure" color="white">
          Your Work
        </AppText>
        <AppText kind="figure" color="white">
          {' Progress'}
        </AppText>
      </View>
      <View style={styles.face}>
        <ProgressRing share={share ?? 0} size={84.5} label="Work Completed">
          <AppText kind="strong">{share === undefined ? '–' : `${Math.round(share * 100)} %`}</AppText>
          <AppText kind="small" color="quiet" style={styles.caption}>
            {'Work\nCompleted'}
          </AppText>
        </ProgressRing>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: margin,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.card,
    padding: space.card,
    backgroundColor: ColorPalette.headercolor,
  },
  text: { flex: 1 },
  face: { borderRadius: radius.pill, backgroundColor: surface.card },
  caption: { textAlign: 'center', fontWeight: '400' },
});
