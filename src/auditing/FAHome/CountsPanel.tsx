/*
 * Draws the heading of the auditing home page and three coloured figures side by side. It only
 * displays: the counts arrive as finished strings, and each goes with its title and hue to
 * `Count`, which uses the hue for both the text and the tinted background.
 */
import { StyleSheet, View } from 'react-native';

import { line, radius, space, tint, type Hue } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Picture } from '@/shell/widgets/Picture';

/**
 * `Count` and `styles` are declared further down. That works because they are read when the panel
 * renders, after the whole module has run.
 */
export const CountsPanel = ({ total, open, closed }: Record<'total' | 'open' | 'closed', string>) => (
  <Card apart>
    <View style={styles.heading}>
      <Picture name="facility-auditing" size={28} />
      <AppText kind="title" role="heading">
        Facility Auditing
      </AppText>
    </View>
    <View style={styles.columns}>
      <Count title="Total" count={total} color="blue" />
      <Count title="Open" count={open} color="red" />
      <Count title="Closed" count={closed} color="green" />
    </View>
  </Card>
);

/**
 * Grouped into one accessible element, so a screen reader says "Open: 4" in one go instead of
 * stopping at title and figure separately. A long figure is cut to one line and can't make its
 * column taller.
 */
const Count = ({ title, count, color }: { title: string; count: string; color: Hue }) => (
  <View accessible role="group" accessibilityLabel={`${title}: ${count}`} style={[styles.count, { backgroundColor: tint[color] }]}>
    <AppText kind="label" color={color}>
      {title}
    </AppText>
    <AppText kind="figure" color={color} numberOfLines={1}>
      {count}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.part,
    paddingBottom: space.card,
    borderBottomWidth: 1,
    borderBottomColor: line.hair,
  },
  columns: { flexDirection: 'row', gap: space.part },
  count: { flex: 1, alignItems: 'center', borderRadius: radius.cell, paddingVertical: space.card },
});
