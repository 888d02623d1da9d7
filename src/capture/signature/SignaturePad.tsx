import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { Path, Rect, Svg } from 'react-native-svg';

import { cdispatch, getState, useWatch } from '@/shell/store';
import { ColorPalette } from '@/shell/theme/ColorPalette';
import { line, radius, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';

import { isSentByPage, keepSignature, ResetSign, type Drawing } from './signature';
import { slotOf } from './signatureSlots';

type Point = { x: number; y: number };
type Stroke = Point & { path: string };

const begin = ({ x, y }: Point): Stroke => ({ x, y, path: `M${x} ${y}l0.1 0` });
/** Curves through the midpoints, so that fast strokes have no corners. */
const extend = (stroke: Stroke, { x, y }: Point): Stroke => ({
  x,
  y,
  path: `${stroke.path}Q${stroke.x} ${stroke.y} ${(stroke.x + x) / 2} ${(stroke.y + y) / 2}`,
});

export type SignaturePadHandle = {
  /** Saves a new drawing. Resolves when it is in its slot; the request continues in the background. */
  getAlert(): Promise<void>;
  /** Clear: empties the pad and its slot. */
  ResetSign(): void;
};

type Props = Drawing & { label: string; ref?: Ref<SignaturePadHandle> };

/** A field to sign in with a finger. */
export function SignaturePad({ label, ref, ...drawing }: Props) {
  const { value } = drawing;
  const { field, drawn } = slotOf(value);
  const picture = useRef<Svg>(null);
  const saved = useRef<readonly Stroke[]>([]);
  const [strokes, setStrokes] = useState<readonly Stroke[]>([]);
  const [strokesEnded, setStrokesEnded] = useState(0);

  // Resets a drawn flag that an earlier pad left behind.
  useWatch([], () => {
    if (drawn && getState()[field].length === 0) cdispatch({ type: drawn, payload: '' });
  });

  const save = () =>
    new Promise<void>((resolve) => {
      saved.current = strokes;
      picture.current?.toDataURL((png) => {
        // Ignore the image if the pad was cleared or saved again meanwhile.
        if (saved.current === strokes) keepSignature(drawing, png);
        resolve();
      });
    });

  const saveStroke = useEffectEvent(() => void (isSentByPage(drawing) && strokes.length > 0 && save()));
  useEffect(() => {
    if (strokesEnded === 0) return undefined;
    // The last segment must be rendered before the image is captured.
    const timer = setTimeout(() => saveStroke(), 100);
    return () => clearTimeout(timer);
  }, [strokesEnded]);

  useImperativeHandle(ref, () => ({
    getAlert: async () => {
      if (strokes.length > 0 && saved.current !== strokes) await save();
    },
    ResetSign: () => {
      saved.current = [];
      setStrokes([]);
      ResetSign(value);
    },
  }));

  const pen = Gesture.Pan()
    .runOnJS(true)
    .withTestId(label)
    .minDistance(0)
    .maxPointers(1)
    .shouldCancelWhenOutside(false)
    .onBegin((point) => {
      setStrokes((all) => [...all, begin(point)]);
      cdispatch({ type: 'SignDrag', payload: true });
      if (drawn) cdispatch({ type: drawn, payload: 'ok' });
    })
    .onUpdate((point) => setStrokes((all) => all.map((stroke, index) => (index === all.length - 1 ? extend(stroke, point) : stroke))))
    .onFinalize(() => setStrokesEnded((count) => count + 1));

  return (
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
