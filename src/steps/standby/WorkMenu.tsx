/*
 * Shows the entries it is given as the rows of a sheet, in their order, with a divider above each
 * row but the first. It holds no open state: the caller renders it while the menu is open and
 * takes it away in `onClose`.
 */
import { Pressable, StyleSheet } from 'react-native';

import { line, space, tint } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Icon, type Glyph } from '@/shell/widgets/Icon';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';

/**
 * The title is also the row's React key and accessibility label, so the titles within one menu
 * must differ.
 */
export type MenuEntry = { title: string; icon: Glyph; onPress(): void };

type Props = { entries: readonly MenuEntry[]; onClose(): void };

/** The further actions of a work order. Choosing one closes the menu. */
export const WorkMenu = ({ entries, onClose }: Props) => (
  <Sheet label="Menu" onClose={onClose}>
    <SheetBody flush>
      {entries.map(({ title, icon, onPress }, index) => (
        <Pressable
          key={title}
          role="button"
          accessibilityLabel={title}
          onPress={() => {
            // Closing comes first, so the menu is told to close even if the entry's own action
            // throws.
            onClose();
            onPress();
          }}
          style={({ pressed }) => [styles.row, index > 0 && styles.divided, pressed && styles.pressed]}
        >
          <Icon {...icon} />
          <AppText kind="input">{title}</AppText>
        </Pressable>
      ))}
    </SheetBody>
  </Sheet>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.sheet, minHeight: moderatescale(52), paddingHorizontal: space.sheet },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: line.hair },
  pressed: { backgroundColor: tint.blue },
});
