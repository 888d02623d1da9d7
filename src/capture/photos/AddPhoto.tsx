import { Pressable, StyleSheet } from 'react-native';

import { ink, tint } from '@/shell/theme/look';
import { Icon } from '@/shell/widgets/Icon';

import { square } from './Tile';

type Props = { label: string; size: number; disabled: boolean; onPress(): void };

/** The first tile of a strip, which adds a photo. */
export const AddPhoto = ({ label, size, disabled, onPress }: Props) => (
  <Pressable
    role="button"
    accessibilityLabel={label}
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [square, { width: size, height: size }, styles.add, pressed && styles.pressed]}
  >
    <Icon name="camera-plus-outline" size={28} color={disabled ? ink.quiet : ink.blue} />
  </Pressable>
);

const styles = StyleSheet.create({
  add: { backgroundColor: tint.blue, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.85 },
});
