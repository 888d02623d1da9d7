/*
 * Draws a circular gauge: a full circle as the track, an arc over it whose length follows the
 * share, and the caller's content centred on top. One clamped share drives both the arc and the
 * percentage given to screen readers, so the two can't disagree. At 0 the arc is left out
 * altogether.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { ColorPalette } from '../theme/ColorPalette';
import { line } from '../theme/look';
import { moderatescale } from '../theme/scaling';

type Props = {
  /** From 0 to 1. */
  share: number;
  size?: number;
  /** Rendered in the centre. */
  children?: ReactNode;
  label?: string;
};

export function ProgressRing({ share, size = 48, children, label = 'Progress' }: Props) {
  // `share || 0` turns NaN, such as from 0 / 0, into 0, because `Math.min` and `Math.max` would
  // pass NaN on. 1.3 becomes 1 and -0.2 becomes 0.
  const done = Math.min(1, Math.max(0, share || 0));
  const side = moderatescale(size);
  const width = moderatescale(4.5);
  // One unit inside the edge, which would otherwise cut off the blurred rim of the stroke.
  const radius = (side - width) / 2 - 1;
  // The circumference serves as the length of a single dash. Shifting it by the part not yet done
  // leaves the arc: at 0.25 the offset is 0.75 of the length, so a quarter stays visible. SVG
  // circles start at the right, hence the turn by -90 degrees to start at the top.
  const length = 2 * Math.PI * radius;
  const ring = { cx: side / 2, cy: side / 2, r: radius, strokeWidth: width, fill: 'none' };
  return (
    <View
      role="progressbar"
      accessibilityLabel={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(done * 100)}
      style={[styles.middle, { width: side, height: side }]}
    >
      <Svg width={side} height={side} style={StyleSheet.absoluteFill}>
        <Circle {...ring} stroke={line.hair} />
        {done > 0 && (
          <Circle
            {...ring}
            stroke={ColorPalette.commongreen}
            strokeDasharray={length}
            strokeDashoffset={length * (1 - done)}
            transform={`rotate(-90 ${side / 2} ${side / 2})`}
          />
        )}
      </Svg>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ middle: { alignItems: 'center', justifyContent: 'center' } });
