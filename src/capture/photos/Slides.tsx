import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gallery } from 'react-native-zoom-toolkit';

import { verticalscale, windowWidth } from '@/shell/theme/scaling';
import { Picture } from '@/shell/widgets/Picture';

export type SlidesProps = { pictures: readonly string[]; start: number; onShow(index: number): void };

/** @public Loaded with `require` by `PictureViewer`. */
export function Slides({ pictures, start, onShow }: SlidesProps) {
  return (
    <Gallery
      data={[...pictures]}
      initialIndex={start}
      onIndexChange={onShow}
      renderItem={(uri, index) => <Slide uri={uri} label={`Picture ${index + 1} of ${pictures.length}`} />}
    />
  );
}

function Slide({ uri, label }: { uri: string; label: string }) {
  const [hasFailed, setHasFailed] = useState(false);
  return (
    <View style={styles.slide}>
      {hasFailed ? (
        <Picture name="no-image" size={150} label="No picture" />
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
  slide: { width: windowWidth, height: verticalscale(480), alignItems: 'center', justifyContent: 'center' },
  picture: { width: '100%', height: '100%' },
});
