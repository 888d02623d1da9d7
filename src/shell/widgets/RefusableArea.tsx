import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useFieldError } from '../dialogs/refusal';
import { ink, radius, space } from '../theme/look';
import { FieldError } from './FieldError';

type Props = {
  /** The field in `refuse`. */
  name: string;
  /** The mark disappears when it changes. */
  value: unknown;
  /** The content has a frame of its own, so the red one lies close to it. */
  framed?: boolean;
  children: ReactNode;
};

/** What a form can refuse besides text and pick fields, such as a signature: framed in red, with the reason below. */
export function RefusableArea({ name, value, framed = false, children }: Props) {
  const [area, error, lastReason] = useFieldError(name, value);
  const distance = framed ? 0 : space.pair;
  return (
    <View ref={area} collapsable={false}>
      <View style={error !== '' && [styles.refused, { outlineOffset: distance }]}>{children}</View>
      {lastReason !== '' && (
        // Keeps its room, or a signature pad would move under the pen.
        <View aria-hidden={error === ''} style={{ marginTop: distance, opacity: error === '' ? 0 : 1 }}>
          <FieldError text={lastReason} />
        </View>
      )}
    </View>
  );
}

// An outline takes no room, so nothing moves.
const styles = StyleSheet.create({
  refused: { borderRadius: radius.card, outlineWidth: 2, outlineStyle: 'solid', outlineColor: ink.red },
});
