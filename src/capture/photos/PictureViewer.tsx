import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ink, space } from '@/shell/theme/look';
import { moderatescale, verticalscale, windowWidth } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { IconButton } from '@/shell/widgets/IconButton';
import { Sheet } from '@/shell/widgets/Sheet';

// The zoom library is large, so it is evaluated when the first picture is opened. A dynamic import would move what it
// shares with other screens into the browser's first download.
const loadSlides = () => require('./Slides') as typeof import('./Slides');

type Props = {
  title: string;
  pictures: readonly string[];
  /** The index of the picture shown first. */
  start?: number;
  onClose(): void;
  onRemove?(index: number): void;
  isRemovable?(index: number): boolean;
};

/** A sheet to swipe through and zoom into pictures. */
export function PictureViewer({ title, pictures, start = 0, onClose, onRemove, isRemovable = () => true }: Props) {
  const [index, setIndex] = useState(start);
  const [{ Slides }] = useState(loadSlides);
  const [size, setSize] = useState({ width: windowWidth, height: verticalscale(480) });

  return (
    <Sheet label={title} onClose={onClose}>
      <View style={styles.heading}>
        <AppText kind="title" role="heading" style={styles.title}>
          {title}
        </AppText>
        <AppText kind="label" color="quiet">{`(${index + 1}/${pictures.length})`}</AppText>
        {onRemove && isRemovable(index) && (
          <IconButton icon={{ name: 'delete' }} label="Remove" color={ink.red} onPress={() => onRemove(index)} />
        )}
      </View>
      {/* Large Android screens turn, although the app asks for portrait. */}
      <View style={styles.slides} onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}>
        <Slides pictures={pictures} start={start} size={size} onShow={setIndex} />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: space.part, paddingHorizontal: space.sheet, minHeight: moderatescale(56) },
  title: { flex: 1 },
  slides: { height: verticalscale(480), flexShrink: 1, justifyContent: 'center', backgroundColor: ink.text, overflow: 'hidden' },
});
