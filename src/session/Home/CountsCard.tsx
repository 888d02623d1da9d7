/*
 * Shows the open, closed and standby counts in three tinted columns. The card is drawn over the
 * bottom of the header by a negative margin built on `overlap` from Greeting, which reserves the
 * same height there.
 */
import { StyleSheet, View } from 'react-native';

import { radius, space, tint } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';

import { overlap } from './Greeting';

/** `counts` is missing until they have loaded. */
export function CountsCard({ counts }: { counts?: { open: number; closed: number; standby: number } }) {
  return (
    <View style={styles.place}>
      <Card>
        <View style={styles.columns}>
          <Count count={counts?.open} color="red" title="Open" />
          <Count count={counts?.closed} color="green" title="Close" />
          <Count count={counts?.standby} color="yellow" title="StandBy" />
        </View>
      </Card>
    </View>
  );
}

/**
 * The default stands in for undefined only, so a loaded 0 is shown as 0 and a count that has not
 * loaded as a dash. `color` selects both the text colour and the tint behind it.
 */
function Count({ count = '–', color, title }: { count?: number | string; color: keyof typeof tint; title: string }) {
  // Number and title form one element for a screen reader, announced with the title first, such as
  // 'Open: 4'.
  return (
    <View accessible accessibilityLabel={`${title}: ${count}`} style={[styles.count, { backgroundColor: tint[color] }]}>
      <AppText kind="figure" color={color}>
        {count}
      </AppText>
      <AppText kind="label" color={color}>
        {title}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { marginTop: -overlap - space.cards },
  // The columns sit closer to the card's edge than its text does.
  columns: { flexDirection: 'row', gap: space.card / 2, margin: -space.card / 2 },
  count: { flex: 1, alignItems: 'center', borderRadius: radius.cell, paddingVertical: space.part },
});
