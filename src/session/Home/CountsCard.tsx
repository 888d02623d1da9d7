import { StyleSheet, View } from 'react-native';

import { radius, space, tint } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';

import { overlap } from './Greeting';

export function CountsCard({ open, closed, standby }: { open: number; closed: number; standby: number }) {
  return (
    <View style={styles.place}>
      <Card>
        <View style={styles.columns}>
          <Count count={open} color="red" title="Open" />
          <Count count={closed} color="green" title="Close" />
          <Count count={standby} color="yellow" title="StandBy" />
        </View>
      </Card>
    </View>
  );
}

function Count({ count, color, title }: { count: number; color: keyof typeof tint; title: string }) {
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
  // Nearer to the edge of the card than text is.
  columns: { flexDirection: 'row', gap: space.card / 2, margin: -space.card / 2 },
  count: { flex: 1, alignItems: 'center', borderRadius: radius.cell, paddingVertical: space.part },
});
