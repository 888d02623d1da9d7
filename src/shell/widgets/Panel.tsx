import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { useBackKey } from '../dialogs/backKey';
import { backdrop, radius, space, surface } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AboveKeyboard } from './AboveKeyboard';
import { AppText } from './AppText';
import { FadeIn } from './FadeIn';
import { Layer } from './Layers';

type Props = {
  title?: string;
  /** Says what the panel is, where it has no `title` of its own. */
  label?: string;
  children: ReactNode;
  /** What the back key does while the panel is on view; nothing unless given. */
  onBackKey?(): void;
};

/** A dialog in the middle of a dimmed screen. On view as long as it is rendered. */
export function Panel({ title, label = title, children, onBackKey = stay }: Props) {
  useBackKey(onBackKey);
  return (
    <Layer label={label} style={styles.backdrop}>
      <AboveKeyboard style={styles.middle}>
        <FadeIn style={styles.panel}>
          <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroll} contentContainerStyle={styles.content}>
            {title !== undefined && (
              <AppText kind="title" role="heading">
                {title}
              </AppText>
            )}
            {children}
          </ScrollView>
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
  scroll: { flexGrow: 0 },
  content: { padding: space.dialog, gap: space.card },
});
