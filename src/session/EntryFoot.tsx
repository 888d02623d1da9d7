/*
 * Draws the foot of the entry screens: a wide logo, and below it a row with the version text and a
 * small logo. The caller's inset sets the side padding of that row only, and the bottom safe area
 * is added as padding under everything.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { versionText } from '@/platform/version';
import { moderatescale, verticalscale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Picture } from '@/shell/widgets/Picture';

/** The footer of the entry screens: product name and version. */
export function EntryFoot({ inset }: { inset: `${number}%` }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.foot, { paddingBottom: bottom }]}>
      <Picture name="logo" width="80%" height={moderatescale(44)} label="TAVRO" />
      <View style={[styles.version, { paddingHorizontal: inset }]}>
        <AppText kind="label" color="blue">
          {versionText}
        </AppText>
        <Picture name="logo" width={moderatescale(74)} height={moderatescale(20)} />
      </View>
    </View>
  );
}

/**
 * The automatic top margin takes up the free height of the column and so pushes the foot to the
 * bottom. When no height is left, paddingTop still keeps it apart from the content above.
 */
const styles = StyleSheet.create({
  foot: { marginTop: 'auto', paddingTop: verticalscale(16), alignItems: 'center', gap: verticalscale(16) },
  version: {
    width: '100%',
    height: moderatescale(48),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
