import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { surface } from '../theme/look';
import { Layer } from './Layers';
import { Screen } from './Screen';

type Props = ComponentProps<typeof Screen> & { onBack(): void };

/**
 * A whole page over the screen that renders it, with its own header. Only its own controls close it: the back key
 * would lose what was chosen and typed.
 */
export function OverlayScreen(props: Props) {
  return (
    <Layer label={props.title} style={styles.page}>
      <Screen onBackKey={stay} {...props} />
    </Layer>
  );
}

const stay = () => {};

const styles = StyleSheet.create({
  page: { backgroundColor: surface.canvas },
});
