/*
 * Lays out one checklist line as a card: a heading row with the name and its marks, the controls
 * passed as children, and a 'Status Added' label if the line is flagged so. It holds no state; the
 * caller decides through `isOpen` whether the line counts as unanswered.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ColorPalette } from '@/shell/theme/ColorPalette';
import { ink, line as lineColors, margin, radius, space, surface, tint, type } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Icon } from '@/shell/widgets/Icon';

import type { Line } from './line';

type Props = {
  line: Line;
  /** A mandatory line that is still unanswered. It is tinted, which changes no size, so the list doesn't move. */
  isOpen?: boolean;
  /** Small icons before the name and in the top right corner. */
  icon?: ReactNode;
  corner?: ReactNode;
  /** The controls that answer it. */
  children: ReactNode;
};

/**
 * Later styles win: `mandatory` replaces the card's border and padding, and `open` changes only
 * the background, so an open mandatory line keeps its red border.
 */
export function CheckpointCard({ line: { name, isMandatory, isStatusAdded }, isOpen = false, icon, corner, children }: Props) {
  return (
    <View style={[styles.card, isMandatory && styles.mandatory, isOpen && styles.open]}>
      <View style={styles.heading}>
        {icon && <View style={styles.mark}>{icon}</View>}
        {isMandatory && (
          <View accessible role="img" accessibilityLabel={isOpen ? 'Mandatory, not answered' : 'Mandatory'} style={styles.mark}>
            <Icon name="star" size={16} color={ink.red} />
          </View>
        )}
        <AppText kind="tile" style={styles.name}>
          {name}
        </AppText>
        {corner && <View style={styles.mark}>{corner}</View>}
      </View>
      {children}
      {isStatusAdded && (
        <AppText kind="label" color="green">
          Status Added
        </AppText>
      )}
    </View>
  );
}

/**
 * Takes the border off the padding, so that a thicker border doesn't move the content. If
 * `space.card` were 12, borders of 1 and 1.3 would give paddings of 11 and 10.7, together 12 in
 * both cases.
 */
const border = (borderWidth: number, borderColor: string) => ({ borderWidth, borderColor, padding: space.card - borderWidth });

const styles = StyleSheet.create({
  card: {
    marginHorizontal: margin,
    gap: space.part,
    borderRadius: radius.card,
    backgroundColor: surface.card,
    ...border(1, lineColors.button),
  },
  mandatory: border(1.3, ColorPalette.commonred),
  open: { backgroundColor: tint.red },
  heading: { flexDirection: 'row', gap: space.part },
  name: { flex: 1 },
  mark: { height: type.tile.lineHeight, justifyContent: 'center' },
});
