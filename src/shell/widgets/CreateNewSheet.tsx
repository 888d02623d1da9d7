/*
 * Shows a sheet of tiles, each leading to a route. The parent owns the visibility: it passes
 * `showsheet`, and `callbottomsheet` has to turn it off, both when the sheet is closed and after a
 * tile is tapped. The number of columns follows the window's width.
 */
import { Pressable, StyleSheet, useWindowDimensions } from 'react-native';

import { openRoute } from '../navigation';
import { ink, radius, space, surface, tint } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { Columns, columnsThatFit } from './Columns';
import { Icon, type Glyph } from './Icon';
import { Sheet } from './Sheet';
import { SheetBody } from './SheetBody';

/**
 * An entry without `open` becomes a disabled tile with no button role or label, so a tap neither
 * navigates nor closes the sheet. `name` is the React key and must be unique.
 */
type Entry = { name: string; details: string; icon: Glyph; open?(): void };

/** Sample counts: nothing loads them yet. */
const entries: readonly Entry[] = [
  { name: 'Buildings', details: '8 Buildings', icon: { name: 'office-building-outline' }, open: () => openRoute('NewBuildings') },
  { name: 'Assets', details: '120 Assets', icon: { name: 'briefcase-outline' }, open: () => openRoute('NewAssets') },
  { name: 'SLA', details: '5 Sla', icon: { name: 'clipboard-check-outline' } },
  { name: 'Create Ticket', details: '8 Work Order', icon: { name: 'calendar-plus' }, open: () => openRoute('Complaintlist') },
  { name: 'Material', details: '10 Material', icon: { name: 'store-outline' } },
];

export function CreateNewSheet({ showsheet, callbottomsheet }: { showsheet: boolean; callbottomsheet(): void }) {
  const { width } = useWindowDimensions();
  // Must stay below the hook above, since React needs the same hooks on each render.
  if (!showsheet) return null;
  // Takes the sheet's padding off both sides first. If the padding were 20, the gap 10 and the
  // tile 130, a 360 wide window would give (320 + 10) / (130 + 10), rounded down to 2 columns. The
  // gap must match the one given to `Columns`.
  const columns = columnsThatFit(width - 2 * space.sheet, moderatescale(130), space.cards);
  return (
    <Sheet title="Create New" onClose={callbottomsheet}>
      <SheetBody>
        <Columns count={columns} gap={space.cards}>
          {entries.map(({ name, details, icon, open }) => (
            <Pressable
              key={name}
              role={open && 'button'}
              accessibilityLabel={open && `${name}, ${details}`}
              disabled={!open}
              onPress={() => {
                // Navigates first, then tells the parent to hide the sheet.
                open?.();
                callbottomsheet();
              }}
              style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
            >
              <Icon {...icon} size={40} color={ink.white} />
              <AppText kind="strong" color="white">
                {`${name} `}
              </AppText>
              <AppText kind="label" color="blue" style={styles.details}>
                {details}
              </AppText>
            </Pressable>
          ))}
        </Columns>
      </SheetBody>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  tile: {
    flexGrow: 1,
    alignItems: 'center',
    gap: space.part,
    padding: space.card,
    borderRadius: radius.card,
    backgroundColor: ink.blue,
  },
  pressed: { backgroundColor: surface.pressed },
  details: { paddingHorizontal: space.card, paddingVertical: moderatescale(3), borderRadius: radius.pill, backgroundColor: tint.blue },
});
