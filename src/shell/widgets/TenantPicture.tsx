import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { useFields } from '../store';
import { Picture } from './Picture';

/** The tenant's own picture for an empty list, or the app's drawing if it can't be loaded. */
export function TenantPicture() {
  const { Mainurls } = useFields('Mainurls');
  const [failed, setFailed] = useState(false);
  if (failed) return <Picture name="no-data" width="100%" height="100%" />;
  return (
    <Image
      source={{ uri: `${Mainurls}Images/NoData.GIF` }}
      contentFit="contain"
      accessibilityLabel=""
      onError={() => setFailed(true)}
      style={styles.picture}
    />
  );
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
