import { useRef, type ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Portal } from 'react-native-paper';

import { useCover } from '../dialogs/cover';
import { surface } from '../theme/look';
import { Screen } from './Screen';

type Props = ComponentProps<typeof Screen> & { onBack(): void };

/**
 * A whole page over the screen that renders it, with its own header. Only its own controls close it: the back key
 * would lose what was chosen and typed.
 */
export function OverlayScreen(props: Props) {
  return (
    <Portal>
      <Page {...props} />
    </Portal>
  );
}

function Page(props: Props) {
  const all = useRef<View>(null);
  useCover(all);
  return (
    <View ref={all} role="dialog" aria-modal accessibilityLabel={props.title} tabIndex={-1} style={styles.page}>
      <Screen onBackKey={stay} {...props} />
    </View>
  );
}

const stay = () => {};

const styles = StyleSheet.create({
  page: { position: 'absolute', inset: 0, backgroundColor: surface.canvas, outlineStyle: 'solid', outlineWidth: 0 },
});
