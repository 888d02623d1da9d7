/*
 * Shows one titled number with a picture as a single pressable card. The count arrives as ready
 * text and is spoken together with the title, for example "Assigned to me: 4". The tile holds no
 * state, so a new number appears when its parent renders again.
 */
import { StyleSheet, View } from 'react-native';

import { lift, radius, space, surface, tint } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { CardButton } from '@/shell/widgets/CardButton';
import { Picture, type PictureName } from '@/shell/widgets/Picture';

type Props = { title: string; picture: PictureName; count: string; onPress(): void };

export const CountTile = ({ title, picture, count, onPress }: Props) => (
  <CardButton accessibilityLabel={`${title}: ${count}`} onPress={onPress} style={({ pressed }) => [styles.tile, pressed && styles.pressed]}>
    <AppText kind="tile">{title}</AppText>
    <View style={styles.row}>
      <Picture name={picture} />
      <AppText kind="clock" color="blue">
        {count}
      </AppText>
    </View>
  </CardButton>
);

/**
 * `flex: 1` lets tiles in one row share its width equally, whatever the length of their titles.
 * `pressed` comes later in the style array, so its background replaces that of `tile`.
 */
const styles = StyleSheet.create({
  tile: { flex: 1, gap: space.part, padding: space.card, borderRadius: radius.card, backgroundColor: surface.card, boxShadow: lift },
  pressed: { backgroundColor: tint.blue },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
