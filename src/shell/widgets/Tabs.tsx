/*
 * Offers two tab bars with the same props, in which the caller holds the chosen id and gets taps
 * through `onChoose`. `Tabs` measures its chosen pill and scrolls it into view when the choice or
 * the width of the content changes. `Halves` shares the width equally and needs neither measuring
 * nor scrolling.
 */
import { useEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { ink, line, margin, radius, space, surface } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';

export type TabsProps<Id> = {
  tabs: readonly { id: Id; title: string }[];
  chosen: Id;
  /**
   * `NoInfer` lets `tabs` and `chosen` alone determine `Id`, so a handler can't widen it.
   */
  onChoose(id: NoInfer<Id>): void;
};

/** Pill tabs. They scroll horizontally when their titles don't fit. */
export function Tabs<Id extends string | number>({ tabs, chosen, onChoose }: TabsProps<Id>) {
  // Its left edge and width are those of the visible part, against which the pill is measured.
  const strip = useRef<View>(null);
  const scroll = useRef<ScrollView>(null);
  // Held by the chosen pill alone. If no tab has the chosen id it is null, and `showChosen` does
  // nothing.
  const chosenPill = useRef<View>(null);
  // The last known scroll position. `measureInWindow` gives places in the window but `scrollTo`
  // takes a place in the content, so the hidden distance has to be added to this. A ref, because
  // scrolling needs no new render.
  const offset = useRef(0);

  /** Scrolls until no part of the chosen tab is cut off. */
  const showChosen = () =>
    chosenPill.current?.measureInWindow((x, _y, width) =>
      strip.current?.measureInWindow((left, _top, room) => {
        // The pill's left edge within the strip, less the gap to be kept beside it.
        const start = x - left - space.part;
        // Negative scrolls back, positive forward. If the gap were 8 and the strip 300 wide, a
        // pill 60 wide at 280 would have start 272 and hidden 272 + 60 + 16 - 300 = 48, and so end
        // at 292. One at -20 would give -28 and land at 8. The left side goes first, so a pill
        // wider than the strip shows its beginning.
        const hidden = Math.min(start, 0) || Math.max(start + width + 2 * space.part - room, 0);
        if (hidden !== 0) scroll.current?.scrollTo({ x: offset.current + hidden });
      }),
    );
  // Effects run after refs are attached, so `chosenPill` is already the newly chosen tab.
  useEffect(showChosen, [chosen]);

  return (
    <View ref={strip} style={styles.strip}>
      <ScrollView
        ref={scroll}
        horizontal
        // The counts in the titles come later.
        onContentSizeChange={showChosen}
        onScroll={({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.x;
        }}
        scrollEventThrottle={16}
        role="tablist"
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.pills}
      >
        {tabs.map(({ id, title }) => (
          <Pressable
            key={id}
            ref={id === chosen ? chosenPill : undefined}
            role="tab"
            aria-selected={id === chosen}
            onPress={() => onChoose(id)}
            style={({ pressed }) => [styles.pill, id === chosen && styles.chosen, pressed && styles.pressed]}
          >
            <AppText kind="label" color={id === chosen ? 'white' : 'text'} numberOfLines={1}>
              {title}
            </AppText>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

/** Two tabs of equal width. */
export function Halves<Id extends string | number>({ tabs, chosen, onChoose }: TabsProps<Id>) {
  // The line under each title is positioned absolutely, so the thicker one of the chosen tab
  // doesn't shift the text.
  return (
    <View role="tablist" style={styles.halves}>
      {tabs.map(({ id, title }) => (
        <Pressable
          key={id}
          role="tab"
          aria-selected={id === chosen}
          onPress={() => onChoose(id)}
          style={({ pressed }) => [styles.half, pressed && styles.pressed]}
        >
          <AppText kind="tile" color={id === chosen ? 'blue' : 'quiet'} style={styles.title}>
            {title}
          </AppText>
          <View style={id === chosen ? styles.chosenLine : styles.line} />
        </Pressable>
      ))}
    </View>
  );
}

const height = moderatescale(44);
const styles = StyleSheet.create({
  strip: { backgroundColor: surface.card },
  pills: { flexGrow: 1, gap: moderatescale(6), paddingVertical: space.cards, paddingHorizontal: margin },
  pill: {
    flexGrow: 1,
    height,
    borderRadius: radius.pill,
    paddingHorizontal: space.part,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: line.button,
    backgroundColor: surface.card,
  },
  chosen: { backgroundColor: ink.blue, borderColor: ink.blue },
  pressed: { opacity: 0.85 },
  halves: { flexDirection: 'row', backgroundColor: surface.card },
  half: { flex: 1, height, alignItems: 'center', justifyContent: 'center' },
  // A long count wraps to a second line.
  title: { textAlign: 'center' },
  line: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 1, backgroundColor: line.hair },
  chosenLine: { position: 'absolute', left: 0, right: 0, bottom: 0, height: moderatescale(3), backgroundColor: ink.blue },
});
