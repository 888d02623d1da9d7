/*
 * Stacks a header, a content area that fills the remaining height, and an optional footer, and
 * hands the back key to the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useBackKey } from '@/shell/dialogs';
import { surface } from '@/shell/theme/look';
import { LayeredPage } from '@/shell/widgets/Layers';

type Props = { header: ReactNode; onBackKey(): void; footer?: ReactNode; children: ReactNode };

/** The frame of a washroom screen, which brings its own header. */
export function Page({ header, onBackKey, footer, children }: Props) {
  useBackKey(onBackKey);
  const { bottom } = useSafeAreaInsets();
  // Without a footer the content itself keeps clear of the safe area at the bottom. With one, no
  // inset is added here, so the footer has to deal with that edge.
  return (
    <LayeredPage>
      {header}
      <View style={[styles.content, !footer && { paddingBottom: bottom }]}>{children}</View>
      {footer}
    </LayeredPage>
  );
}

const styles = StyleSheet.create({ content: { flex: 1, backgroundColor: surface.canvas } });
