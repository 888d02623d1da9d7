import { Image } from 'expo-image';
import { useState } from 'react';

import { moderatescale } from '../theme/scaling';
import { Picture } from './Picture';

type Props = {
  address: string;
  /** Shown if the address fails to load. */
  fallback?: string;
  size?: number;
  label?: string;
};

/** A square photo, with a placeholder if it is missing or fails to load. Without a `size` it fills its parent. */
export function Photo({ address, fallback = '', size, label = '' }: Props) {
  const [lost, setLost] = useState('');
  const side = size === undefined ? '100%' : moderatescale(size);
  const shown = address === lost ? fallback : address;
  if (shown === '') return <Picture name="no-image" width={side} height={side} label={label && 'No picture'} />;
  return (
    <Image
      source={{ uri: shown }}
      contentFit="cover"
      accessible={label !== ''}
      accessibilityLabel={label}
      onError={() => setLost(address)}
      style={{ width: side, height: side }}
    />
  );
}
