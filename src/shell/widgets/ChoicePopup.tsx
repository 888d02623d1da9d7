/*
 * Shows the choices as radio rows in a box over a backdrop, inside a `Layer`. The full-size Close
 * button is rendered before the box, so it lies behind it and catches only taps outside. The safe
 * area's top inset is added to the box's margin to keep it below the header.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useBackKey } from '../dialogs/backKey';
import { backdrop, margin, radius, space, surface } from '../theme/look';
import { moderatescale, verticalscale } from '../theme/scaling';
import { RadioRow } from './ChoiceRow';
import { FadeIn } from './FadeIn';
import { Layer } from './Layers';

type Props<Choice> = {
  label: string;
  choices: readonly Choice[];
  /**
   * The result is also the React key, so two choices must not share a title.
   */
  titleOf?(choice: Choice): string;
  /**
   * Compared with `===`, so an object must be the same instance as the one in `choices`.
   */
  chosen: Choice;
  onChoose(choice: Choice): void;
  onClose(): void;
};

/** A small box of options under the right end of the header. A choice, a tap outside and the back key close it. */
export function ChoicePopup<Choice>({ label, choices, titleOf = String, chosen, onChoose, onClose }: Props<Choice>) {
  const { top } = useSafeAreaInsets();
  useBackKey(onClose);
  // Closes first, so anything `onChoose` opens comes after the popup's own closing.
  const choose = (choice: Choice) => {
    onClose();
    onChoose(choice);
  };
  return (
    <Layer label={label} style={styles.backdrop}>
      <Pressable role="button" accessibilityLabel="Close" style={StyleSheet.absoluteFill} onPress={onClose} />
      <FadeIn style={[styles.box, { marginTop: top + verticalscale(50) }]}>
        <View role="radiogroup" accessibilityLabel={label}>
          {choices.map((choice) => (
            <RadioRow key={titleOf(choice)} label={titleOf(choice)} chosen={choice === chosen} onChoose={() => choose(choice)} />
          ))}
        </View>
      </FadeIn>
    </Layer>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: backdrop },
  box: {
    alignSelf: 'flex-end',
    minWidth: moderatescale(160),
    marginRight: margin,
    paddingHorizontal: space.sheet,
    paddingVertical: space.part,
    borderRadius: radius.card,
    backgroundColor: surface.card,
  },
});
