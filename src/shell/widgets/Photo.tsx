import { Image } from 'expo-image';
import { useState } from 'react';

import { moderatescale } from '../theme/scaling';
import { Picture } from './Picture';

type Props = { address: string; size: number; label?: string };

/** A square photo, with a placeholder if it is missing or fails to load. */
export function Photo({ address, size, label = '' }: Props) {
  const [lost, setLost] = useState('');
  if (address === lost) return <Picture name="no-image" size={size} label={label && 'No picture'} />;
  const side = moderatescale(size);
  return (
    <Image
      source={{ uri: address }}
      contentFit="cover"
      accessible={label !== ''}
      accessibilityLabel={label}
      onError={() => setLost(address)}
      style={{ width: side, height: side }}
    />
  );
}
