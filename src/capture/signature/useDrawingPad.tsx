import { useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { G, Path, Rect, Svg } from 'react-native-svg';

import { ColorPalette } from '@/shell/theme/ColorPalette';
import { line, radius, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { RefusableArea } from '@/shell/widgets/RefusableArea';

const lineWidth = 3;

type Point = { x: number; y: number };
type Size = { width: number; height: number };
/** `right` and `bottom` are the edges of its visible part. */
type Stroke = Point & { path: string; right: number; bottom: number };

const begin = ({ x, y }: Point): Stroke => ({ x, y, path: `M${x} ${y}l0.1 0`, right: x, bottom: y });
/** Curves through the midpoints, so that fast strokes have no corners. */
const extend = (stroke: Stroke, { x, y }: Point, visible: Size): Stroke => ({
  x,
  y,
  right: Math.max(stroke.right, Math.min(x + lineWidth, visible.width)),
  bottom: Math.max(stroke.bottom, Math.min(y + lineWidth, visible.height)),
  path: `${stroke.path}Q${stroke.x} ${stroke.y} ${(stroke.x + x) / 2} ${(stroke.y + y) / 2}`,
});

type Options = { onStrokeStart?(): void; onStrokeEnd?(): void };

/** An area to draw in with a finger. Render `pad`, the form's field "signature". It neither stores nor sends the drawing. */
export function useDrawingPad(label: string, { onStrokeStart, onStrokeEnd }: Options = {}) {
  const picture = useRef<Svg>(null);
  const [strokes, setStrokes] = useState<readonly Stroke[]>([]);
  const [size, setSize] = useState<Size>({ width: Infinity, height: Infinity });
  // A resized window can leave the pad smaller than the drawing, which is then scaled down to fit.
  const reduction = Math.max(1, ...strokes.flatMap(({ right, bottom }) => [right / size.width, bottom / size.height]));
  const visible = { width: size.width * reduction, height: size.height * reduction };
  const toDrawing = ({ x, y }: Point): Point => ({ x: x * reduction, y: y * reduction });

  const pen = Gesture.Pan()
    .runOnJS(true)
    .withTestId(label)
    .minDistance(0)
    .maxPointers(1)
    .shouldCancelWhenOutside(false)
    .onBegin((point) => {
      setStrokes((all) => [...all, begin(toDrawing(point))]);
      onStrokeStart?.();
    })
    .onUpdate((point) =>
      setStrokes((all) => all.map((stroke, index) => (index === all.length - 1 ? extend(stroke, toDrawing(point), visible) : stroke))),
    )
    .onFinalize(() => onStrokeEnd?.());

  const pad = (
    <GestureDetector gesture={pen}>
      <View
        accessible
        role="img"
        accessibilityLabel={strokes.length > 0 ? `${label}, signed` : label}
        onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width - 2 * border, height: layout.height - 2 * border })}
        style={styles.pad}
      >
        <Svg ref={picture} width="100%" height="100%">
          <Rect width="100%" height="100%" fill={surface.card} />
          <G transform={`scale(${1 / reduction})`}>
            {strokes.map(({ path }, index) => (
              <Path
                key={index}
                d={path}
                stroke={ColorPalette.darkblue}
                strokeWidth={lineWidth}
                strokeLinecap="round"
                strokeLinejoin="round"
                fill="none"
              />
            ))}
          </G>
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
    toPng: (callback: (png: string) => void) =>
      // A browser's picture has no spare pixels, so a drawing that was scaled down gets its own size back.
      picture.current?.toDataURL(callback, Platform.OS === 'web' ? visible : undefined),
  };
}

const border = 1;
const styles = StyleSheet.create({
  pad: {
    height: moderatescale(110),
    borderWidth: border,
    borderColor: line.edge,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: surface.card,
  },
});
