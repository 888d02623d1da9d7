import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gallery } from 'react-native-zoom-toolkit';

import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';

type Size = { width: number; height: number };
type Props = { pictures: readonly string[]; start: number; size: Size; onShow(index: number): void };

/** @public Loaded with `require` by `PictureViewer`. */
export function Slides({ pictures, start, size, onShow }: Props) {
  return (
    <Gallery
      data={[...pictures]}
      initialIndex={start}
      onIndexChange={onShow}
      renderItem={(uri, index) => <Slide uri={uri} size={size} label={`Picture ${index + 1} of ${pictures.length}`} />}
    />
  );
}

function Slide({ uri, size, label }: { uri: string; size: Size; label: string }) {
  const [hasFailed, setHasFailed] = useState(false);
  return (
    <View style={[styles.slide, size]}>
      {hasFailed ? (
        <AppText kind="label" color="white" style={styles.failure}>
          The picture can’t be shown. Check your connection and open it again.
        </AppText>
      ) : (
        <Image
          source={{ uri }}
          contentFit="contain"
          accessible
          accessibilityLabel={label}
          onError={() => setHasFailed(true)}
          style={styles.picture}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  slide: { alignItems: 'center', justifyContent: 'center' },
  picture: { width: '100%', height: '100%' },
  failure: { padding: space.sheet, textAlign: 'center' },
});
