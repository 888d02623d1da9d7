import { Image } from 'expo-image';
import { ScrollView, StyleSheet } from 'react-native';

import { surface } from '../../shell/theme/look';
import { responsiveHeight, windowWidth } from '../../shell/theme/scaling';
import { Sheet } from '../../shell/widgets/Sheet';

type Props = { title: string; addresses: readonly string[]; onClose(): void };

/** The pictures of a building or a spot, to find it by; one after the other by a swipe. */
export function SitePictures({ title, addresses, onClose }: Props) {
  return (
    <Sheet title={title} onClose={onClose}>
      <ScrollView horizontal pagingEnabled>
        {addresses.map((uri, index) => (
          <Image
            key={uri}
            source={{ uri }}
            alt={`Picture ${index + 1} of ${addresses.length}`}
            contentFit="contain"
            style={styles.picture}
          />
        ))}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({ picture: { width: windowWidth, height: responsiveHeight(40), backgroundColor: surface.canvas } });
