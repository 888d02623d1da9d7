/*
 * Rows for checking, choosing and switching, each one `Pressable` from edge to edge, so a tap on
 * the text counts as well. They are controlled: a tap reports the wanted value and the look
 * changes only when the parent passes it back. `CheckBox` and `SwitchTrack` draw the state alone
 * and can be placed inside another control.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { ColorPalette } from '../theme/ColorPalette';
import { ink, line, radius, space, surface } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { Icon } from './Icon';

type Props = {
  label: string;
  value: boolean;
  /**
   * Receives the new value, the opposite of the current `value`.
   */
  onChange(value: boolean): void;
  disabled?: boolean;
};

/**
 * The box inside has no role or label of its own, so the row is announced once, with its checked
 * state.
 */
export const CheckRow = ({ label, value, onChange, disabled = false }: Props) => (
  <Pressable
    role="checkbox"
    accessibilityLabel={label}
    aria-checked={value}
    disabled={disabled}
    onPress={() => onChange(!value)}
    style={styles.row}
  >
    <CheckBox value={value} disabled={disabled} />
    <Label text={label} disabled={disabled} />
  </Pressable>
);

/** The look of a checkbox. The control around it takes the tap and carries the role. */
export const CheckBox = ({ value, disabled }: Pick<Props, 'value' | 'disabled'>) => (
  <Icon
    name={value ? 'checkbox-marked' : 'checkbox-blank-outline'}
    color={disabled ? line.edge : value ? ColorPalette.darkblue : ink.text}
  />
);

/** One of several options of which exactly one is chosen. */
export const RadioRow = ({ label, chosen, onChoose }: { label: string; chosen: boolean; onChoose(): void }) => (
  <Pressable role="radio" accessibilityLabel={label} aria-checked={chosen} onPress={onChoose} style={styles.row}>
    <Icon name={chosen ? 'radiobox-marked' : 'radiobox-blank'} color={chosen ? ink.blue : line.edge} />
    <Label text={label} disabled={false} />
  </Pressable>
);

/** Something that is on or off. `caption` names the current state above the switch. */
export function SwitchRow({ label, value, onChange, disabled = false, caption }: Props & { caption?: string }) {
  // No label is set on the control itself, so its name comes from the text inside, including the
  // caption. An empty caption still renders its line; only undefined leaves it out.
  return (
    <Pressable role="switch" aria-checked={value} disabled={disabled} onPress={() => onChange(!value)} style={[styles.row, styles.apart]}>
      <Label text={label} disabled={disabled} />
      <View style={styles.switch}>
        {caption !== undefined && (
          <AppText kind="small" color="quiet">
            {caption}
          </AppText>
        )}
        <SwitchTrack value={value} disabled={disabled} />
      </View>
    </Pressable>
  );
}

/** The look of a switch. The control around it takes the tap and carries the role. */
export const SwitchTrack = ({ value, disabled }: Pick<Props, 'value' | 'disabled'>) => (
  <View style={[styles.track, value && styles.trackOn, disabled && styles.trackOff]}>
    <View style={[styles.thumb, value && styles.thumbOn]} />
  </View>
);

/**
 * Greys the text of a disabled row; `RadioRow` has no disabled state and passes false.
 */
const Label = ({ text, disabled }: { text: string; disabled: boolean }) => (
  <AppText kind="input" color={disabled ? 'quiet' : 'text'}>
    {text}
  </AppText>
);

/**
 * Before scaling, the thumb fills the track's inner height, 24 - 2 * 3 = 18, and travels 44 - 2 *
 * 3 - 18 = 20 when switched on. In the track's style list `trackOff` comes after `trackOn`, so a
 * disabled switch loses its blue but keeps the thumb's position.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.part, minHeight: moderatescale(44), paddingVertical: space.pair },
  apart: { justifyContent: 'space-between' },
  switch: { alignItems: 'center' },
  track: {
    width: moderatescale(44),
    height: moderatescale(24),
    borderRadius: radius.pill,
    padding: moderatescale(3),
    backgroundColor: line.edge,
  },
  trackOn: { backgroundColor: ink.blue },
  trackOff: { backgroundColor: line.button },
  thumb: { width: moderatescale(18), height: moderatescale(18), borderRadius: radius.pill, backgroundColor: surface.card },
  thumbOn: { alignSelf: 'flex-end' },
});
