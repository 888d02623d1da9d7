import { Image } from 'expo-image';
import { Gallery } from 'react-native-zoom-toolkit';

import { verticalscale, windowWidth } from '../../shell/theme/scaling';

export type SlidesProps = { pictures: readonly string[]; start: number; onShow(index: number): void };

export function Slides({ pictures, start, onShow }: SlidesProps) {
  return (
    <Gallery
      data={[...pictures]}
      initialIndex={start}
      onIndexChange={onShow}
      renderItem={(uri, index) => (
        <Image
          source={{ uri }}
          contentFit="contain"
          accessible
          accessibilityLabel={`Picture ${index + 1} of ${pictures.length}`}
          style={{ width: windowWidth, height: verticalscale(480) }}
        />
      )}
    />
  );
}
