/*
 * Draws numbered circles joined by lines for a process in several steps. The look follows from
 * comparing each index with `active`: lower ones are ticked, the equal one has a white number,
 * higher ones a quiet number. The step names are also the React keys, so they must differ from
 * each other.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { ColorPalette } from '@/shell/theme/ColorPalette';
import { line, space, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Icon } from '@/shell/widgets/Icon';

/** A step indicator; completed steps are ticked. */
export function StepsRow({ steps, active }: { steps: readonly string[]; active: number }) {
  // `active` counts from 0 and the label from 1, so active 1 of three steps is announced as 'Step
  // 2 of 3' with the step's name. `accessible` makes the row one element for a screen reader.
  return (
    <View accessible role="group" accessibilityLabel={`Step ${active + 1} of ${steps.length}: ${steps[active]}`} style={styles.row}>
      {steps.map((step, index) => (
        <Fragment key={step}>
          {index > 0 && <View style={[styles.line, index <= active && styles.reached]} />}
          <View style={styles.step}>
            <View style={[styles.circle, index <= active && styles.reached]}>
              {index < active ? (
                <Icon name="check" size={18} color="#fcfcfc" />
              ) : (
                <AppText kind="strong" color={index === active ? 'white' : 'quiet'}>
                  {index + 1}
                </AppText>
              )}
            </View>
            <AppText kind="label" color={index === active ? 'blue' : 'quiet'} style={styles.label}>
              {step}
            </AppText>
          </View>
        </Fragment>
      ))}
    </View>
  );
}

/**
 * Ties line and circle together: side / 2 - 1 centres the line, 2 high, on the circle. With a side
 * of 32 it covers 15 to 17.
 */
const side = moderatescale(32);
/**
 * Before scaling, a step is 100 wide and a line reaches 30 into it. The line thus ends 20 from the
 * centre, 4 short of a circle with radius 16.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: space.part, paddingVertical: space.part },
  step: { width: moderatescale(100), alignItems: 'center', gap: space.pair },
  circle: {
    width: side,
    height: side,
    borderRadius: side / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: surface.off,
  },
  reached: { backgroundColor: ColorPalette.headercolor },
  // Connects the circles, overlapping half of each neighbouring step.
  line: { flex: 1, height: 2, marginTop: side / 2 - 1, marginHorizontal: -moderatescale(30), backgroundColor: line.button },
  label: { textAlign: 'center' },
});
