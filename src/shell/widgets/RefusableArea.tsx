import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useFieldError } from '../dialogs/refusal';
import { ink, radius } from '../theme/look';
import { FieldError } from './FieldError';

type Props = {
  /** The field in `refuse`. */
  name: string;
  /** The mark disappears when it changes. */
  value: unknown;
  children: ReactNode;
};

/** What a form can refuse besides text and pick fields, such as a signature: framed in red, with the reason below. */
export function RefusableArea({ name, value, children }: Props) {
  const [area, error] = useFieldError(name, value);
  return (
    <View ref={area} collapsable={false}>
      <View style={error !== '' && styles.refused}>{children}</View>
      {error !== '' && <FieldError text={error} />}
    </View>
  );
}

// A shadow takes no room, so nothing moves.
const styles = StyleSheet.create({ refused: { borderRadius: radius.card, boxShadow: `0px 0px 0px 2px ${ink.red}` } });
