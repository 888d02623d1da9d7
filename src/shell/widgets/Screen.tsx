import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useBackKey } from '../dialogs/backKey';
import { goBack } from '../navigation';
import { surface } from '../theme/look';
import { AboveKeyboard } from './AboveKeyboard';
import { BackButton } from './BackButton';
import { LayeredPage } from './Layers';
import { Navebar } from './Navebar';
import { ScrollPage } from './ScrollPage';

type Props = {
  title: string;
  /** The header's back button handler; defaults to `goBack`. */
  onBack?(): void;
  /** The back key handler, if it differs from the button's. */
  onBackKey?(): void;
  /** At most one icon button. */
  right?: ReactNode;
  /** A fixed footer: an `ActionBar` or the `Footerview`. */
  footer?: ReactNode;
  /** Set to false when the content scrolls by itself, such as a list. */
  scrolls?: boolean;
  onRefresh?(): Promise<unknown>;
  children: ReactNode;
};

/** The layout of a screen: header, content, footer, and a layer for its sheets and panels. */
export const Screen = ({ title, onBack = goBack, onBackKey = onBack, right, ...frame }: Props) => (
  <ScreenFrame {...frame} header={<Navebar title={title} left={<BackButton onPress={onBack} />} right={right} />} onBackKey={onBackKey} />
);

type FrameProps = Omit<Props, 'title' | 'onBack' | 'right'> & { header: ReactNode };

/** A `Screen` that brings its own header bar. */
export function ScreenFrame({ header, onBackKey = goBack, footer, scrolls = true, onRefresh, children }: FrameProps) {
  useBackKey(onBackKey);
  const { bottom } = useSafeAreaInsets();
  return (
    <LayeredPage>
      {header}
      <AboveKeyboard style={styles.rest}>
        {scrolls ? <ScrollPage onRefresh={onRefresh}>{children}</ScrollPage> : <View style={styles.rest}>{children}</View>}
        {footer || <View style={{ height: bottom }} />}
      </AboveKeyboard>
    </LayeredPage>
  );
}

const styles = StyleSheet.create({
  rest: { flex: 1, backgroundColor: surface.canvas },
});
