/*
 * Lays out a horizontally scrolling row of tiles, one for each name it is given, and hands the
 * name of a tapped tile back through onOpen. Here a name selects the picture and the texts; what
 * it opens is left to the caller.
 */
import { ScrollView, StyleSheet } from 'react-native';

import { radius, space, surface, tint } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { CardButton } from '@/shell/widgets/CardButton';
import { Picture, type PictureName } from '@/shell/widgets/Picture';

import type { LinkName } from './contents';

/**
 * Record asks for an entry for each LinkName, so a name added to that type does not compile until
 * it has a picture here.
 */
const pictures: Record<LinkName, PictureName> = { 'SLA Details': 'sla', 'Asset History': 'history', Attachments: 'attachments' };

/** Links to further information about the work order. */
export function Links({ names, onOpen }: { names: readonly LinkName[]; onOpen(name: LinkName): void }) {
  return (
    <ScrollView horizontal keyboardShouldPersistTaps="handled" showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {names.map((name) => (
        <CardButton
          key={name}
          accessibilityLabel={`View ${name}`}
          onPress={() => onOpen(name)}
          style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
        >
          <Picture name={pictures[name]} size={28} />
          <AppText kind="label">View</AppText>
          <AppText kind="label" style={styles.name}>
            {name}
          </AppText>
        </CardButton>
      ))}
    </ScrollView>
  );
}

/**
 * flexGrow on the row and on its tiles lets a few tiles share the width, up to maxWidth each;
 * tiles that do not fit scroll.
 */
const styles = StyleSheet.create({
  row: { gap: space.part, flexGrow: 1 },
  tile: {
    flexGrow: 1,
    minWidth: moderatescale(100),
    maxWidth: moderatescale(160),
    alignItems: 'center',
    padding: space.card,
    borderRadius: radius.card,
    backgroundColor: surface.canvas,
  },
  pressed: { backgroundColor: tint.blue },
  name: { fontWeight: '400' },
});
