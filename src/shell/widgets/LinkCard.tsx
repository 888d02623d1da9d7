import { StyleSheet, View } from 'react-native';

import { IconNames } from '../tables/IconNames';
import { ink, space } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { Card } from './Card';
import { Dots } from './Dots';
import { Icon, type Glyph } from './Icon';

type Props = {
  icon: Glyph;
  title: string;
  /** Shown at the right, such as 2 or "1/1". */
  count?: string | number;
  /** Shows a loader in place of the count. */
  busy?: boolean;
  onPress(): void;
};

/** A one-line card that opens another screen or a sheet. Its label is "title" or "title: count". */
export function LinkCard({ icon, title, count, busy = false, onPress }: Props) {
  const label = count === undefined ? title.trim() : `${title.trim()}: ${count}`;
  return (
    <Card label={label} onPress={() => void onPress()}>
      <View style={styles.row}>
        <Icon {...icon} color={ink.blue} />
        <AppText kind="tile" numberOfLines={2} style={styles.title}>
          {title}
        </AppText>
        {busy ? (
          <Dots />
        ) : (
          count !== undefined && (
            <AppText kind="tile" color="quiet">
              {count}
            </AppText>
          )
        )}
        <Icon font="material" name={IconNames.Arrowright} size={20} color={ink.quiet} />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.card, minHeight: moderatescale(28) },
  title: { flex: 1 },
});
