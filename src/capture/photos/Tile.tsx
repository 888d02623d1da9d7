import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { backdrop, ink, radius, space, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { Dots } from '@/shell/widgets/Dots';
import { Icon } from '@/shell/widgets/Icon';
import { Photo } from '@/shell/widgets/Photo';

import type { PhotoTile } from './usePhotos';

type Props = {
  tile: PhotoTile;
  label: string;
  size: number | 'fill';
  removeAt?: 'left' | 'right';
  onOpen(): void;
  onRemove(): void;
  /** Called for a photo that was just added, and when its save has failed. */
  onUnsaved?(): void;
};

/** A photo in a strip or, with the size "fill", as wide as its parent, with its save state. */
export function Tile({ tile: { address, underway, removable }, label, size, removeAt = 'right', onOpen, onRemove, onUnsaved }: Props) {
  const failed = underway?.state === 'failed';
  const isUnsaved = underway !== undefined && underway.state !== 'saved';
  const reportUnsaved = useEffectEvent(() => onUnsaved?.());
  useEffect(() => {
    if (isUnsaved) reportUnsaved();
  }, [isUnsaved, failed]);

  // The local picture stands in until the service's one can be shown.
  const [local, setLocal] = useState('');
  if (underway && address !== local) setLocal(address);
  return (
    <View>
      <Pressable
        role="button"
        accessibilityLabel={failed ? `${label} is not saved. Try again` : label}
        onPress={onOpen}
        style={[square, size === 'fill' ? fillingSquare : { width: size, height: size }]}
      >
        {(address !== '' || !underway) && <Photo address={address} fallback={local} />}
        {(failed || underway?.state === 'saving') && (
          <View style={[styles.veil, failed && styles.below]}>
            {failed ? <Icon name="refresh" size={28} color={ink.white} /> : <Dots label="Saving" color={ink.white} />}
          </View>
        )}
      </Pressable>
      {removable && (
        <Pressable
          role="button"
          accessibilityLabel={`Remove ${label}`}
          onPress={onRemove}
          style={[styles.removeTarget, { [removeAt]: -space.part }]}
        >
          <View style={styles.remove}>
            <Icon name="close" size={18} color={ink.red} />
          </View>
        </Pressable>
      )}
    </View>
  );
}

const side = moderatescale(76);
export const square = { width: side, height: side, borderRadius: radius.card, overflow: 'hidden', backgroundColor: surface.off } as const;
/** Added to `square`: as wide as its parent. */
export const fillingSquare = { width: '100%', height: 'auto', aspectRatio: 1 } as const;

const circle = moderatescale(28);
const styles = StyleSheet.create({
  veil: { position: 'absolute', inset: 0, backgroundColor: backdrop, alignItems: 'center', justifyContent: 'center' },
  // Keeps the icon away from the remove button
  below: { justifyContent: 'flex-end', paddingBottom: space.pair },
  // Far enough out that a tap on the middle of the photo opens it
  removeTarget: { position: 'absolute', top: -space.part, padding: space.part },
  remove: {
    width: circle,
    height: circle,
    borderRadius: circle / 2,
    backgroundColor: surface.card,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
