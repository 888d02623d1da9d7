/*
 * Lays out two pairs of buttons around a raised home ring, which is a plain view without a press
 * handler. The host page's title decides whether Complaints can be pressed; it opens a route,
 * while the other three buttons share one alert. The bottom safe-area inset shapes both the bar
 * and the collar behind the ring.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Gradient } from '@/platform/Gradient';

import { alert } from '../dialogs';
import { useReportFooterHeight } from '../dialogs/footerHeight';
import { openRoute } from '../navigation';
import { ColorPalette } from '../theme/ColorPalette';
import { ink, line, radius, space, surface } from '../theme/look';
import { moderatescale, verticalscale } from '../theme/scaling';
import { AppText } from './AppText';
import { Icon, type Glyph } from './Icon';

/** Pages of the asset registry, where no complaint can be entered. */
const withoutComplaints = ['Buildings', 'NewSpot', 'NewAsset'];

const showComingSoon = () => alert('Under development');

/** The bottom bar of home and other main pages. `title` names the host page. */
export function Footerview({ title }: { title: string }) {
  // Used twice: as padding that lifts the buttons, and negated as the collar's `bottom`. The
  // middle column ends where the padding starts, so with an inset of 34 a `bottom` of -34
  // stretches the collar exactly to the bar's lower edge.
  const { bottom } = useSafeAreaInsets();
  // Decided once on mount, so a later change of `title` has no effect. The match is exact:
  // "Buildings" disables the button, and a title not in the list, such as "Homepage", enables it.
  const [complaints] = useState(() => !withoutComplaints.includes(title));
  // The measured height includes the inset padding but not the part of the collar that rises above
  // the bar, because absolutely positioned children add nothing to their parent's height.
  const onLayout = useReportFooterHeight('bar');
  return (
    <View onLayout={onLayout} style={[styles.bar, { paddingBottom: bottom }]}>
      <View style={styles.side}>
        <BarButton
          icon={{ font: 'material', name: 'note-add' }}
          title="Complaints"
          disabled={!complaints}
          onPress={() => openRoute('Selectcomplaint')}
        />
        <BarButton icon={{ name: 'calendar-month' }} title="Calendar" onPress={showComingSoon} />
      </View>
      <View style={styles.middle}>
        <View style={[styles.collar, { bottom: -bottom }]}>
          <Gradient colors={ColorPalette.loginlinear} style={styles.ring}>
            <View style={styles.home}>
              <Icon name="home" size={25} color={ink.quiet} />
            </View>
          </Gradient>
        </View>
      </View>
      <View style={styles.side}>
        <BarButton icon={{ name: 'cloud-upload-outline' }} title="Upload" onPress={showComingSoon} />
        <BarButton icon={{ name: 'cloud-download-outline' }} title="Download" onPress={showComingSoon} />
      </View>
    </View>
  );
}

/**
 * A disabled button ignores presses and so never shows the pressed background. The title may be
 * cut to one line on screen, but a screen reader gets it in full from the label.
 */
function BarButton({ icon, title, disabled = false, onPress }: { icon: Glyph; title: string; disabled?: boolean; onPress(): void }) {
  // One name picks both the icon's ink and the text's color, so it must be a key of `ink` and a
  // color that `AppText` accepts.
  const color = disabled ? 'blue' : 'quiet';
  return (
    <Pressable
      role="button"
      accessibilityLabel={title}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Icon {...icon} size={20} color={ink[color]} />
      <AppText kind="small" color={color} numberOfLines={1}>
        {title}
      </AppText>
    </Pressable>
  );
}

/**
 * Without `as const` the two alignments would widen to `string`, which the style types refuse. The
 * ring of 60 around the home circle of 54 leaves a gradient border of (60 - 54) / 2 = 3, before
 * scaling.
 */
const circle = (size: number) => ({
  width: moderatescale(size),
  height: moderatescale(size),
  borderRadius: radius.pill,
  alignItems: 'center' as const,
  justifyContent: 'center' as const,
});
/**
 * The columns weigh 43, 17 and 43, together 103: a bar 412 wide gives each side 172 and the middle
 * 68. Before scaling, the ring starts at -19 + 5 = -14 and ends at 46, within the row's height of
 * 50.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', backgroundColor: surface.card, borderTopWidth: 1, borderTopColor: line.hair },
  side: { flex: 43, flexDirection: 'row', height: verticalscale(50) },
  middle: { flex: 17, alignItems: 'center' },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.pair / 2 },
  pressed: { backgroundColor: surface.canvas },
  // Ends with the bar: in a browser, anything below the window's edge would let the page scroll.
  collar: {
    position: 'absolute',
    top: moderatescale(-19),
    width: moderatescale(70),
    paddingTop: moderatescale(5),
    alignItems: 'center',
    borderTopLeftRadius: radius.pill,
    borderTopRightRadius: radius.pill,
    backgroundColor: surface.card,
    overflow: 'hidden',
  },
  ring: circle(60),
  home: { ...circle(54), backgroundColor: ColorPalette.commonbackgray },
});
