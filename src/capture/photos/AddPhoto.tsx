import { Pressable, StyleSheet } from 'react-native';

import { ink, tint } from '@/shell/theme/look';
import { Icon } from '@/shell/widgets/Icon';

import { square } from './Tile';
import { useAddPhoto } from './useAddPhoto';
import type { Photos } from './usePhotos';

type Props<Name extends string> = { photos: Photos<Name>; list: Name; label: string; disabled: boolean };

/** The first tile of a strip, which adds a photo. */
export function AddPhoto<Name extends string>({ photos, list, label, disabled }: Props<Name>) {
  const [overlay, start] = useAddPhoto(photos, list);
  return (
    <>
      <Pressable
        role="button"
        accessibilityLabel={label}
        disabled={disabled}
        onPress={() => void start()}
        style={({ pressed }) => [square, styles.add, pressed && styles.pressed]}
      >
        <Icon name="camera-plus-outline" size={28} color={disabled ? ink.quiet : ink.blue} />
      </Pressable>
      {overlay}
    </>
  );
}

const styles = StyleSheet.create({
  add: { backgroundColor: tint.blue, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.85 },
});
