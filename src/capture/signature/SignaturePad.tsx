import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref } from 'react';

import { useUnsent } from '@/shell/hooks/useUnsent';
import { cdispatch, getState, useWatch } from '@/shell/store';

import { isSentByPage, keepSignature, ResetSign, type Drawing } from './signature';
import { slotOf } from './signatureSlots';
import { useDrawingPad } from './useDrawingPad';

export type SignaturePadHandle = {
  /** Saves a new drawing. Resolves when it is in its slot; the request continues in the background. */
  getAlert(): Promise<void>;
  /** Clear: empties the pad and its slot. */
  ResetSign(): void;
  isDrawn(): boolean;
};

type Props = Drawing & {
  label: string;
  ref?: Ref<SignaturePadHandle>;
};

/** A field to sign in with a finger. */
export function SignaturePad({ label, ref, ...drawing }: Props) {
  const { value } = drawing;
  const { field, drawn } = slotOf(value);
  const [strokesEnded, setStrokesEnded] = useState(0);
  const markDrawn = () => {
    cdispatch({ type: 'SignDrag', payload: true });
    if (drawn) cdispatch({ type: drawn, payload: 'ok' });
  };
  const { pad, strokes, clear, toPng } = useDrawingPad(label, {
    onStrokeStart: markDrawn,
    onStrokeEnd: () => setStrokesEnded((count) => count + 1),
  });
  const saved = useRef<typeof strokes>([]);
  /** Ends when the picture of `saved` is in its slot. */
  const kept = useRef(Promise.resolve());
  useUnsent(strokes.length, isSentByPage(drawing));

  useWatch([], () => {
    // Resets a drawn flag that an earlier pad left behind.
    if (drawn && getState()[field].length === 0) cdispatch({ type: drawn, payload: '' });
  });

  const save = () => {
    saved.current = strokes;
    kept.current = new Promise<void>((resolve) =>
      toPng((png) => {
        // Ignore the image if the pad was cleared or saved again meanwhile.
        if (saved.current === strokes) keepSignature(drawing, png);
        resolve();
      }),
    );
    return kept.current;
  };

  const saveStroke = useEffectEvent(() => void (isSentByPage(drawing) && strokes.length > 0 && save()));
  useEffect(() => {
    if (strokesEnded === 0) return undefined;
    // The last segment must be rendered before the image is captured.
    const timer = setTimeout(() => saveStroke(), 100);
    return () => clearTimeout(timer);
  }, [strokesEnded]);

  useImperativeHandle(ref, () => ({
    getAlert: () => (strokes.length > 0 && saved.current !== strokes ? save() : kept.current),
    ResetSign: () => {
      saved.current = [];
      clear();
      ResetSign(value);
    },
    isDrawn: () => strokes.length > 0,
  }));

  return pad;
}
