/*
 * Draws one button per entry of `answers` and reports a tap through `onChoose`. It holds no state:
 * the parent passes the result back as `chosen`, which fills the matching button with its colour.
 * Without `chosen` all three stay outlined.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { ink, line, radius, space, surface } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';

/**
 * The keys are both the visible text and the values handed to `onChoose`, and their order here is
 * the order on screen. The values are keys of `ink`.
 */
const answers = { Done: 'green', More: 'text', 'Not Done': 'red' } as const;
export type Answer = keyof typeof answers;

type Props = {
  /** What the answers are about, for a screen reader. */
  label: string;
  chosen?: Answer;
  onChoose(answer: Answer): void;
  disabled?: boolean;
};

/** The three answers to a check point. */
export function AnswerButtons({ label, chosen, onChoose, disabled = false }: Props) {
  return (
    <View role="group" accessibilityLabel={label} style={styles.row}>
      {(Object.keys(answers) as Answer[]).map((answer) => {
        const color = answers[answer];
        // False unless chosen, which the style array ignores. A filled button skips the disabled
        // style below, so a locked row still shows its answer in colour with white text.
        const filled = answer === chosen && { backgroundColor: ink[color], borderColor: ink[color] };
        return (
          <Pressable
            key={answer}
            role="button"
            accessibilityLabel={answer}
            aria-selected={answer === chosen}
            disabled={disabled}
            onPress={() => onChoose(answer)}
            style={({ pressed }) => [styles.button, filled, disabled && !filled && styles.disabled, pressed && styles.pressed]}
          >
            <AppText kind="tile" color={filled ? 'white' : disabled ? 'quiet' : color} numberOfLines={1}>
              {answer}
            </AppText>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.cards },
  button: {
    flex: 1,
    height: moderatescale(44),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: line.button,
    backgroundColor: surface.card,
  },
  disabled: { backgroundColor: surface.off, borderColor: surface.off },
  pressed: { opacity: 0.85 },
});
