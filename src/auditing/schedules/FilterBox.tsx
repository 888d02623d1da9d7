/*
 * Lays a small group of radio buttons over the page, near its top right corner. A tap outside the
 * box or the back key calls `onClose`. Choosing an option only reports it through `onChoose`, so
 * closing the box afterwards is up to the caller.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useBackKey } from '@/shell/dialogs';
import { backdrop, margin, radius, space, surface } from '@/shell/theme/look';
import { verticalscale } from '@/shell/theme/scaling';
import { RadioRow } from '@/shell/widgets/ChoiceRow';
import { FadeIn } from '@/shell/widgets/FadeIn';
import { Layer } from '@/shell/widgets/Layers';

/**
 * The chosen option is found by identity, so it must be one of the objects in `options`. An equal
 * copy would leave no button marked.
 */
type Props<Option> = { options: readonly Option[]; chosen: Option; onChoose(option: Option): void; onClose(): void };

/** A small box of options under the header's right button. */
export function FilterBox<Option extends { title: string }>({ options, chosen, onChoose, onClose }: Props<Option>) {
  const { top } = useSafeAreaInsets();
  useBackKey(onClose);
  // The close button fills the layer and comes first, so the box lies above it. `box-none` lets
  // taps beside the box fall through to that button.
  return (
    <Layer label="Filter" style={styles.backdrop}>
      <Pressable role="button" accessibilityLabel="Close" style={StyleSheet.absoluteFill} onPress={onClose} />
      <View pointerEvents="box-none" style={[styles.corner, { paddingTop: top + verticalscale(50) }]}>
        <FadeIn style={styles.box}>
          <View role="radiogroup" accessibilityLabel="Assignment">
            {options.map((option) => (
              <RadioRow key={option.title} label={option.title} chosen={option === chosen} onChoose={() => onChoose(option)} />
            ))}
          </View>
        </FadeIn>
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: backdrop },
  corner: { alignItems: 'flex-end', paddingHorizontal: margin },
  box: { paddingVertical: space.part, paddingHorizontal: space.sheet, borderRadius: radius.card, backgroundColor: surface.card },
});
