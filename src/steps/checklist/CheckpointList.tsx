import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useRef, type ComponentProps, type ReactElement, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';

import { ink, line as lineColors, margin, radius, space, surface, tint } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Icon } from '@/shell/widgets/Icon';
import { keyboardScroll } from '@/shell/widgets/keyboardScroll';
import { ListCell } from '@/shell/widgets/ListCell';

import type { Checklist } from './checklistReducer';
import type { Line } from './line';

type Props = {
  checklist: Checklist;
  load: ComponentProps<typeof EmptyState>;
  /** Cards that scroll with the lines, above them. */
  header: ReactNode;
  /** Rows are recycled while scrolling, so they must hold no state. */
  renderLine(line: Line, isOpen: boolean): ReactElement;
};

/** The lines of a checklist of any length, with a shortcut to the first mandatory line that is still unanswered. */
export function CheckpointList({ checklist: { lines, openIds }, load, header, renderLine }: Props) {
  const list = useRef<FlashListRef<Line>>(null);
  const showFirstOpen = () => void list.current?.scrollToIndex({ index: lines.findIndex(({ id }) => openIds.has(id)), viewPosition: 0.3 });

  return (
    <View style={styles.fill}>
      <FlashList
        {...keyboardScroll}
        ref={list}
        data={lines}
        CellRendererComponent={ListCell}
        keyExtractor={keyOf}
        renderItem={({ item }) => <View style={styles.line}>{renderLine(item, openIds.has(item.id))}</View>}
        ListHeaderComponent={<View style={styles.header}>{header}</View>}
        ListEmptyComponent={
          <View style={styles.empty}>
            <EmptyState {...load} />
          </View>
        }
        ListFooterComponent={<View style={lines.some(({ isMandatory }) => isMandatory) && styles.underShortcut} />}
        keyboardShouldPersistTaps="handled"
        overrideProps={{ style: styles.list }}
      />
      {openIds.size > 0 && (
        <Pressable role="button" onPress={showFirstOpen} style={({ pressed }) => [styles.shortcut, pressed && styles.pressed]}>
          <Icon name="star" size={16} color={ink.red} />
          <AppText kind="tile" color="red">{`${openIds.size} mandatory left`}</AppText>
          <Icon name="chevron-right" size={20} color={ink.red} />
        </Pressable>
      )}
    </View>
  );
}

const keyOf = ({ id }: Line) => id;

const shortcutHeight = moderatescale(44);
const styles = StyleSheet.create({
  fill: { flex: 1 },
  // In a browser, a line that gets the keyboard focus is scrolled clear of the shortcut.
  list: { scrollPaddingBottom: shortcutHeight } as ViewStyle,
  header: { paddingTop: space.card, paddingBottom: space.cards, gap: space.cards },
  line: { paddingBottom: space.cards },
  empty: { marginHorizontal: margin, marginBottom: space.cards, borderRadius: radius.card, overflow: 'hidden' },
  underShortcut: { height: shortcutHeight },
  // Floats over the list: taking room of its own would move the lines when the last one is answered.
  shortcut: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: shortcutHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.pair,
    borderTopWidth: 1,
    borderTopColor: lineColors.hair,
    backgroundColor: surface.card,
  },
  pressed: { backgroundColor: tint.red },
});
