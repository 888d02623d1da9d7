import { createContext, use, useEffect, useState, type ReactNode } from 'react';
import { Animated, Platform, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { prefersReducedMotion } from '@/platform/reducedMotion';

import { useBackKey } from '../dialogs/backKey';
import { backdrop, ink, radius, space, surface } from '../theme/look';
import { moderatescale, windowHeight } from '../theme/scaling';
import { AboveKeyboard } from './AboveKeyboard';
import { IconButton } from './IconButton';
import { Layer, LayerIsCovered } from './Layers';
import { Title } from './Title';

type Props = {
  /** Called by the cross, and unless `onlyByCross` also by the back key and a backdrop tap. */
  onClose(): void;
  onlyByCross?: boolean;
  title?: string;
  /** The accessibility label, if there is no `title`. */
  label?: string;
  /** A fixed footer below the scrolling content. */
  footer?: ReactNode;
  children: ReactNode;
};

/** The padding below a sheet's content. A scroll view there takes it as a negative margin, and into its own content. */
export const BottomPadding = createContext(0);

/** A bottom sheet inside the `Screen` that renders it, visible while mounted. */
export function Sheet({ onClose, onlyByCross = false, title, label = title, footer, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const padding = footer ? 0 : bottom + space.sheet;
  const [slide] = useState(() => new Animated.Value(prefersReducedMotion() ? 0 : windowHeight));
  useBackKey(() => {
    if (!onlyByCross) onClose();
  });
  useEffect(() => {
    Animated.timing(slide, { toValue: 0, duration: 220, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [slide]);
  return (
    <Layer label={label} style={styles.backdrop}>
      <Pressable accessible={false} tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onlyByCross ? undefined : onClose} />
      <AboveKeyboard pointerEvents="box-none" style={[styles.foot, { paddingTop: top }]}>
        <Animated.View pointerEvents="box-none" style={[styles.slide, { transform: [{ translateY: slide }] }]}>
          <Cross onPress={onClose} />
          <View style={[styles.sheet, { paddingBottom: padding }]}>
            {title !== undefined && <Title style={styles.title}>{title}</Title>}
            <BottomPadding value={padding}>{children}</BottomPadding>
            {footer}
          </View>
        </Animated.View>
      </AboveKeyboard>
    </Layer>
  );
}

/** Of stacked sheets only the top one shows its cross. */
function Cross({ onPress }: { onPress(): void }) {
  return (
    <View style={[styles.cross, use(LayerIsCovered) && styles.hidden]}>
      <IconButton icon={{ name: 'close' }} label="Close" color={ink.text} onPress={onPress} />
    </View>
  );
}

const side = moderatescale(44);
const styles = StyleSheet.create({
  backdrop: { backgroundColor: backdrop },
  foot: { flex: 1, justifyContent: 'flex-end' },
  slide: { flexShrink: 1 },
  cross: {
    alignSelf: 'center',
    width: side,
    height: side,
    borderRadius: side / 2,
    backgroundColor: surface.card,
    marginVertical: space.part,
  },
  hidden: { opacity: 0 },
  sheet: {
    flexShrink: 1,
    backgroundColor: surface.card,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    overflow: 'hidden',
  },
  title: { padding: space.sheet, paddingBottom: space.part },
});
