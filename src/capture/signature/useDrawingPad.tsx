import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { Path, Rect, Svg } from 'react-native-svg';

import { ColorPalette } from '@/shell/theme/ColorPalette';
import { line, radius, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { RefusableArea } from '@/shell/widgets/RefusableArea';

type Point = { x: number; y: number };
type Stroke = Point & { path: string };

const begin = ({ x, y }: Point): Stroke => ({ x, y, path: `M${x} ${y}l0.1 0` });
/** Curves through the midpoints, so that fast strokes have no corners. */
const extend = (stroke: Stroke, { x, y }: Point): Stroke => ({
  x,
  y,
  path: `${stroke.path}Q${stroke.x} ${stroke.y} ${(stroke.x + x) / 2} ${(stroke.y + y) / 2}`,
});

type Options = { onStrokeStart?(): void; onStrokeEnd?(): void };

/** An area to draw in with a finger. Render `pad`, the form's field "signature". It neither stores nor sends the drawing. */
export function useDrawingPad(label: string, { onStrokeStart, onStrokeEnd }: Options = {}) {
  const picture = useRef<Svg>(null);
  const [strokes, setStrokes] = useState<readonly Stroke[]>([]);

  const pen = Gesture.Pan()
    .runOnJS(true)
    .withTestId(label)
    .minDistance(0)
    .maxPointers(1)
    .shouldCancelWhenOutside(false)
    .onBegin((point) => {
      setStrokes((all) => [...all, begin(point)]);
      onStrokeStart?.();
    })
    .onUpdate((point) => setStrokes((all) => all.map((stroke, index) => (index === all.length - 1 ? extend(stroke, point) : stroke))))
    .onFinalize(() => onStrokeEnd?.());

  const pad = (
    <GestureDetector gesture={pen}>
      <View accessible role="img" accessibilityLabel={strokes.length > 0 ? `${label}, signed` : label} style={styles.pad}>
        <Svg ref={picture} width="100%" height="100%">
          <Rect width="100%" height="100%" fill={surface.card} />
          {strokes.map(({ path }, index) => (
            <Path
              key={index}
              d={path}
              stroke={ColorPalette.darkblue}
              strokeWidth={3}
              strokeLinecap="round"
              strokeLinejoin="round"
              fill="none"
            />
          ))}
        </Svg>
      </View>
    </GestureDetector>
  );

  return {
    pad: (
      <RefusableArea framed name="signature" value={strokes.length}>
        {pad}
      </RefusableArea>
    ),
    /** A new list after every change of the drawing. */
    strokes,
    clear: () => setStrokes([]),
    /** Calls back with the drawing as base64 PNG. */
    toPng: (callback: (png: string) => void) => picture.current?.toDataURL(callback),
  };
}

const styles = StyleSheet.create({
  pad: {
    height: moderatescale(110),
    borderWidth: 1,
    borderColor: line.edge,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: surface.card,
  },
});
