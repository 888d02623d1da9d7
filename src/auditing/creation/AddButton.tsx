import { Pressable, StyleSheet } from 'react-native';

import { lift, radius, space, surface, tint } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';

/** White, because a tinted button is hard to see on the page's canvas. */
export const AddButton = ({ disabled, onPress }: { disabled: boolean; onPress(): void }) => (
  <Pressable
    role="button"
    accessibilityLabel="Add check points"
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [styles.button, pressed && styles.pressed, disabled && styles.disabled]}
  >
    <AppText kind="strong" color={disabled ? 'quiet' : 'blue'}>
      Add
    </AppText>
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    height: moderatescale(44),
    justifyContent: 'center',
    paddingHorizontal: space.dialog,
    borderRadius: radius.card,
    backgroundColor: surface.card,
    boxShadow: lift,
  },
  pressed: { backgroundColor: tint.blue },
  disabled: { backgroundColor: surface.off, boxShadow: undefined },
});
