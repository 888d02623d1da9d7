/*
 * Draws a sheet with a strip of subject chips, a column of category tabs and a column of check
 * rows. Pressing a tab stores its title and swaps the check rows for those of the subject that its
 * id points to; ticking a row changes one entry of that list. The tab and the rows live in the
 * component's own state, and the caller decides only whether the sheet shows.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { alert } from '../dialogs';
import { ink, line, radius, space, surface } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { ActionBar } from './ActionBar';
import { AppText } from './AppText';
import { Button } from './Button';
import { CheckRow } from './ChoiceRow';
import { Sheet } from './Sheet';

/**
 * The id is more than a key: it also selects an entry of `subjects`, counted from 1.
 */
type Category = { id: number; title: string };
type Props = {
  showsheet: boolean;
  callbottomsheet(): void;
  /** At least one. */
  categories: readonly Category[];
};

/**
 * Serves both as the chips and as the lookup by category id, so the order matters: id 1 gives
 * Division and id 4 gives Contract. Inserting or moving an entry changes which rows each tab
 * shows.
 */
const subjects = ['Division', 'Building', 'Location', 'Contract'];
/**
 * Both entries get the same name, so `twoOf('Building')` gives two unticked Building rows. That is
 * why rows are keyed and ticked by position and not by name.
 */
const twoOf = (title: string) => [title, title].map((name) => ({ name, ticked: false }));

/** The filter sheet. It does not filter anything yet; its selection is kept between openings. */
export function FilterBottomsheet({ showsheet, callbottomsheet, categories }: Props) {
  // Holds the title and not the id, so categories need distinct titles or several tabs light up at
  // once. The prop is read on the first render only; with an empty list this is undefined and no
  // tab is selected.
  const [chosen, setChosen] = useState(categories[0]?.title);
  // Starts with the Division rows whatever the first category is, which agrees with the selected
  // tab when that category has id 1.
  const [boxes, setBoxes] = useState(() => twoOf('Division'));

  const choose = ({ id, title }: Category) => {
    // The highlight moves even when the id has no subject and the rows stay as they were.
    setChosen(title);
    // Ids count from 1 and the array from 0. Id 2 reads index 1, Building; id 5 reads index 4,
    // which is undefined, and id 0 reads index -1, undefined too.
    const subject = subjects[id - 1];
    // The fresh rows are unticked, so ticks are lost on a change of tab, and also when the current
    // tab is pressed again.
    if (subject) setBoxes(twoOf(subject));
  };
  // Builds a new array and a new object for the changed row, because React needs a new reference
  // to render again. With two Building rows, `tick(1, true)` leaves the first as it was and ticks
  // the second.
  const tick = (place: number, ticked: boolean) => setBoxes(boxes.map((box, index) => (index === place ? { ...box, ticked } : box)));

  // Must stay below the hooks: returning before them would change their number between renders,
  // which React rejects. Hiding the sheet leaves this component mounted, and so its state survives
  // until the parent unmounts it.
  if (!showsheet) return null;
  return (
    <Sheet
      title="Filter"
      onClose={callbottomsheet}
      footer={
        <ActionBar>
          <Button title="Clear" kind="neutral" onPress={() => {}} />
          <Button title="Apply" onPress={() => alert('Apply')} />
        </ActionBar>
      }
    >
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.chips}
      >
        {subjects.map((title) => (
          <View key={title} style={styles.chip}>
            <AppText kind="small" color="quiet" numberOfLines={2}>
              {title}
            </AppText>
            <Pressable
              role="button"
              accessibilityLabel={`Remove ${title}`}
              onPress={() => alert(`Close  ${title}`)}
              style={styles.removeTarget}
            >
              <View style={[styles.badge, styles.remove]}>
                <AppText kind="small" color="white">
                  X
                </AppText>
              </View>
            </Pressable>
          </View>
        ))}
      </ScrollView>
      <View style={styles.columns}>
        <ScrollView role="tablist" keyboardShouldPersistTaps="handled" style={styles.categories}>
          {categories.map((category) => (
            <Pressable
              key={category.id}
              role="tab"
              aria-selected={category.title === chosen}
              onPress={() => choose(category)}
              style={[styles.category, category.title === chosen && styles.chosen]}
            >
              <AppText kind="label" color={category.title === chosen ? 'blue' : 'quiet'}>
                {category.title}
              </AppText>
              <View style={[styles.badge, styles.count]}>
                <AppText kind="small" color="white">
                  0
                </AppText>
              </View>
            </Pressable>
          ))}
        </ScrollView>
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.boxes}>
          {boxes.map(({ name, ticked }, place) => (
            <CheckRow key={place} label={`Filter by ${name}`} value={ticked} onChange={(value) => tick(place, value)} />
          ))}
        </ScrollView>
      </View>
    </Sheet>
  );
}

/**
 * Shared by the X on a chip and the counter on a tab. It is a minimum width but a fixed height, so
 * a longer text widens the badge into a pill.
 */
const badge = moderatescale(18);
/**
 * Width and height are equal and the radius is half of them, which makes the chip a circle.
 */
const chip = moderatescale(64);
const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  chips: { gap: space.card, paddingHorizontal: space.sheet, paddingVertical: space.card },
  chip: {
    width: chip,
    height: chip,
    borderRadius: chip / 2,
    backgroundColor: surface.canvas,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badge: { minWidth: badge, height: badge, borderRadius: radius.pill, alignItems: 'center', justifyContent: 'center' },
  removeTarget: { position: 'absolute', inset: 0, alignItems: 'flex-end' },
  remove: { backgroundColor: ink.red },
  count: { backgroundColor: ink.green },
  columns: { flexDirection: 'row', flexShrink: 1, minHeight: moderatescale(260), borderTopWidth: 1, borderTopColor: line.hair },
  categories: { flex: 4, backgroundColor: surface.canvas },
  category: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.pair,
    minHeight: moderatescale(45),
    paddingHorizontal: space.card,
    borderBottomWidth: 1,
    borderBottomColor: line.hair,
  },
  chosen: { backgroundColor: surface.card },
  boxes: { flex: 8, paddingHorizontal: space.card },
});
