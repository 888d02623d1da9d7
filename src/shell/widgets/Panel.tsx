import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { useScrollToFocusedField } from '@/platform/keyboard';

import { useBackKey } from '../dialogs/backKey';
import { backdrop, radius, space, surface } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AboveKeyboard } from './AboveKeyboard';
import { FadeIn } from './FadeIn';
import { Layer } from './Layers';
import { Title } from './Title';

type Props = {
  title?: string;
  /** The accessibility label, if there is no `title`. */
  label?: string;
  /** Set to false when a part of the content scrolls by itself, so that the title and buttons stay in view. */
  scrolls?: boolean;
  children: ReactNode;
  /** The back key handler; the key is ignored by default. */
  onBackKey?(): void;
  onTapOutside?(): void;
};

/** A centred dialog over a dimmed screen, visible while mounted. */
export function Panel({ title, label = title, scrolls = true, children, onBackKey = stay, onTapOutside }: Props) {
  useBackKey(onBackKey);
  const toFocusedField = useScrollToFocusedField();
  const content = (
    <>
      {title !== undefined && <Title style={styles.title}>{title}</Title>}
      {children}
    </>
  );
  return (
    <Layer label={label} style={styles.backdrop}>
      <AboveKeyboard style={styles.middle}>
        {onTapOutside && <Pressable accessible={false} tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onTapOutside} />}
        <FadeIn style={styles.panel}>
          {scrolls ? (
            <ScrollView
              {...toFocusedField}
              keyboardShouldPersistTaps="handled"
              style={styles.scroll}
              contentContainerStyle={styles.content}
            >
              {content}
            </ScrollView>
          ) : (
            <View style={[styles.content, styles.shrink]}>{content}</View>
          )}
        </FadeIn>
      </AboveKeyboard>
    </Layer>
  );
}

const stay = () => {};

const styles = StyleSheet.create({
  backdrop: { backgroundColor: backdrop },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  panel: {
    width: '86%',
    maxWidth: moderatescale(340),
    maxHeight: '86%',
    backgroundColor: surface.card,
    borderRadius: radius.sheet,
  },
  title: { flexShrink: 0 },
  shrink: { flexShrink: 1 },
  scroll: { flexGrow: 0 },
  content: { padding: space.dialog, gap: space.card },
});
