import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import { surface } from '../theme/look';
import { Layer } from './Layers';
import { Screen } from './Screen';

type Props = ComponentProps<typeof Screen> & { onBack(): void };

/** A full-page overlay with its own header. It ignores the back key, which would discard the entries. */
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
