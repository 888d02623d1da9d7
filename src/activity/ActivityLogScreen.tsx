/*
 * Lays out the time logging screens: a dial with the current date, time and weekday, then the
 * caller's own fields and a remarks box. The caller owns the remarks and the busy flag; apart from
 * the clock, nothing here holds state, so each keystroke goes out through onRemarks and comes back
 * as a prop.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useNow } from '@/shell/hooks/useNow';
import { ColorPalette } from '@/shell/theme/ColorPalette';
import { ink, space, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Icon } from '@/shell/widgets/Icon';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { Screen } from '@/shell/widgets/Screen';

/**
 * Indexed by getDay(), which returns 0 for Sunday, so Sunday has to stay first.
 */
const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

type Props = {
  title: string;
  /** The fields for the activity type or the site. */
  children: ReactNode;
  remarks: string;
  onRemarks(remarks: string): void;
  /** While the remarks are being saved, further changes would be lost. */
  busy: boolean;
  /** An `ActionBar` with the buttons that start or end it. */
  footer: ReactNode;
  /**
   * Leave it out on a screen that has nothing to reload.
   */
  onRefresh?(): Promise<unknown>;
};

/** Shared layout of the screens that log an employee's time. */
export function ActivityLogScreen({ title, children, remarks, onRemarks, busy, footer, onRefresh }: Props) {
  return (
    <Screen title={title} footer={footer} onRefresh={onRefresh}>
      <Dial />
      <View style={styles.place}>
        <Icon name="map-marker-outline" size={20} color={ink.quiet} />
      </View>
      {children}
      <Card>
        <Mytextinput title="Remarks" value={remarks} onChangeText={onRemarks} editable={!busy} maxLength={250} multiline />
      </Card>
    </Screen>
  );
}

/** Shows the current time. */
function Dial() {
  // The clock is read here and not in the screen above, so its updates redraw the dial without the
  // form. The first ', ' of the local format becomes a line break: '1/2/2030, 9:05:00 AM' fills
  // two lines, while a format without it stays on one.
  const now = useNow();
  return (
    <View style={styles.dial}>
      <AppText kind="strong" style={styles.time}>
        {now.toLocaleString().replace(', ', ',\n')}
      </AppText>
      <AppText kind="strong" style={styles.time}>
        {weekdays[now.getDay()]}
      </AppText>
    </View>
  );
}

/**
 * Width and height are equal and the radius is half of them, which makes the dial a circle. Change
 * the size here only.
 */
const across = moderatescale(180);
const styles = StyleSheet.create({
  dial: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: across,
    height: across,
    borderRadius: across / 2,
    padding: space.sheet,
    borderWidth: moderatescale(4.5),
    borderColor: ColorPalette.headercolor,
    backgroundColor: surface.card,
  },
  time: { color: ColorPalette.darkblue, textAlign: 'center', fontVariant: ['tabular-nums'] },
  place: { alignItems: 'center' },
});
