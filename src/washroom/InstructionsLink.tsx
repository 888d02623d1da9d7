/*
 * Draws an underlined link with a document icon and leaves the opening of the instructions to
 * `onPress`. `label` changes what a screen reader says, while the visible word stays the same. The
 * link fades to 60% opacity while it is pressed.
 */
import { Pressable, StyleSheet } from 'react-native';

import { space, textTarget } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Icon } from '@/shell/widgets/Icon';

export const InstructionsLink = ({ label = 'Instructions', onPress }: { label?: string; onPress(): void }) => (
  <Pressable role="button" accessibilityLabel={label} onPress={onPress} style={({ pressed }) => [styles.link, pressed && styles.pressed]}>
    <Icon name="file-document-outline" size={18} />
    <AppText kind="tile" color="blue" style={styles.text}>
      Instructions
    </AppText>
  </Pressable>
);

const styles = StyleSheet.create({
  link: { ...textTarget, flexDirection: 'row', alignItems: 'center', gap: space.pair },
  pressed: { opacity: 0.6 },
  text: { textDecorationLine: 'underline' },
});
