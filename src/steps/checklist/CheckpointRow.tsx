/*
 * Shows a line's card with three buttons below it. It holds no state: the filled button follows
 * from the line's status, and a tap only passes the line's id upwards, so a new answer shows once
 * the parent hands down a changed line. That also lets the row be recycled in a scrolling list.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { ink, line as lineColors, radius, space, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';

import { CheckpointCard } from './CheckpointCard';
import { DONE, NOT_DONE, type Line, type Verdict } from './line';

type Props = {
  line: Line;
  /** A mandatory line that is still unanswered. */
  isOpen?: boolean;
  /**
   * Called even when the tapped answer is already the chosen one; checklistReducer returns its
   * state unchanged in that case.
   */
  onAnswer(id: string, status: Verdict): void;
  onMore(id: string): void;
};

/** A checkpoint with Done, More and Not Done. */
export function CheckpointRow({ line, isOpen, onAnswer, onMore }: Props) {
  // A status other than 1 or 2, such as 3, matches neither comparison below, so both answers are
  // drawn unfilled.
  const { id, name, status } = line;
  return (
    <CheckpointCard line={line} isOpen={isOpen}>
      <View style={styles.buttons}>
        <RowButton title="Done" of={name} color="green" chosen={status === DONE} onPress={() => onAnswer(id, DONE)} />
        <RowButton title="More" of={name} color="text" onPress={() => onMore(id)} />
        <RowButton title="Not Done" of={name} color="red" chosen={status === NOT_DONE} onPress={() => onAnswer(id, NOT_DONE)} />
      </View>
    </CheckpointCard>
  );
}

/**
 * Leaving out `chosen` makes a plain button, as for More; true or false makes a radio that reports
 * its checked state.
 */
type ButtonProps = { title: string; of: string; color: 'green' | 'red' | 'text'; chosen?: boolean; onPress(): void };

/**
 * The label joins title and checkpoint name, as in "Done: Oil level", because the titles alone are
 * the same in every row.
 */
function RowButton({ title, of, color, chosen, onPress }: ButtonProps) {
  return (
    <Pressable
      role={chosen === undefined ? 'button' : 'radio'}
      accessibilityLabel={`${title}: ${of}`}
      aria-checked={chosen}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        chosen && { backgroundColor: ink[color], borderColor: ink[color] },
        pressed && styles.pressed,
      ]}
    >
      <AppText kind="strong" color={chosen ? 'white' : color} numberOfLines={1}>
        {title}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: space.part },
  button: {
    flex: 1,
    height: moderatescale(44),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: lineColors.button,
    backgroundColor: surface.card,
  },
  pressed: { opacity: 0.85 },
});
