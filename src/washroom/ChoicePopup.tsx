/*
 * Draws the choices as radio rows in a layer over the screen, with a pressable behind the box that
 * fills the rest. The caller owns the open state and the chosen value: this component holds
 * neither and only reports through its two callbacks.
 */
import { Pressable, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useBackKey } from '@/shell/dialogs';
import { backdrop, radius, space, surface } from '@/shell/theme/look';
import { moderatescale, verticalscale } from '@/shell/theme/scaling';
import { RadioRow } from '@/shell/widgets/ChoiceRow';
import { FadeIn } from '@/shell/widgets/FadeIn';
import { Layer } from '@/shell/widgets/Layers';

/**
 * The choices serve as both label and React key, so they must be unique.
 */
type Props<Choice> = { label: string; choices: readonly Choice[]; chosen: Choice; onChoose(choice: Choice): void; onClose(): void };

/** A small box of options under the right end of the header. A choice, a tap outside and the back key close it. */
export function ChoicePopup<Choice extends string>({ label, choices, chosen, onChoose, onClose }: Props<Choice>) {
  // The box hangs below the safe area: with an inset of 24 its margin is 24 plus the scaled 50.
  const { top } = useSafeAreaInsets();
  useBackKey(onClose);
  const choose = (choice: Choice) => {
    // Closes first, so the popup is already dismissed when the caller starts its work on the
    // choice.
    onClose();
    onChoose(choice);
  };
  return (
    <Layer label={label} style={styles.backdrop}>
      <Pressable accessible={false} tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onClose} />
      <FadeIn style={[styles.box, { marginTop: top + verticalscale(50) }]}>
        {choices.map((choice) => (
          <RadioRow key={choice} label={choice} chosen={choice === chosen} onChoose={() => choose(choice)} />
        ))}
      </FadeIn>
    </Layer>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: backdrop },
  box: {
    alignSelf: 'flex-end',
    minWidth: moderatescale(160),
    marginRight: space.part,
    paddingHorizontal: space.sheet,
    paddingVertical: space.part,
    borderRadius: radius.card,
    backgroundColor: surface.card,
  },
});
