import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { getState } from '../store';
import { Picture } from './Picture';

/** How long the place stays blank for the tenant's picture. */
const patience = 400;
/** For how long a failed download is not repeated. */
const retryAfter = 60_000;

/** When a tenant's picture last failed to load, by its address. */
const failures = new Map<string, number>();

/**
 * The tenant's own picture for an empty list. If it is missing or slow, the app's drawing takes its place, and stays there
 * until the next empty list: the picture never changes in front of the user.
 */
export function TenantPicture() {
  const [address] = useState(() => `${getState().Mainurls}Images/NoData.GIF`);
  const [state, setState] = useState<'loading' | 'loaded' | 'replaced'>(() =>
    Date.now() - (failures.get(address) ?? 0) < retryAfter ? 'replaced' : 'loading',
  );

  useEffect(() => {
    if (state !== 'loading') return undefined;
    const timer = setTimeout(() => {
      setState('replaced');
      // Finishes the download for the next empty list.
      void Image.prefetch(address);
    }, patience);
    return () => clearTimeout(timer);
  }, [state, address]);

  if (state === 'replaced') return <Picture name="no-data" width="100%" height="100%" />;
  return (
    <Image
      source={{ uri: address }}
      contentFit="contain"
      loading="eager"
      accessibilityLabel=""
      onLoad={() => setState('loaded')}
      onError={() => {
        failures.set(address, Date.now());
        setState('replaced');
      }}
      // Hides a picture that is still being drawn line by line.
      style={[styles.picture, state === 'loading' && styles.hidden]}
    />
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', height: '100%' },
  hidden: { opacity: 0 },
});
