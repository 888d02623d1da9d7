/*
 * Draws a controlled search field on a padded card-coloured strip: the caller owns the text and
 * gets each edit back, and aboveChips removes the strip's bottom padding, so that what follows
 * sits closer.
 */
import { StyleSheet, View } from 'react-native';

import { margin, space, surface } from '@/shell/theme/look';
import { SearchField } from '@/shell/widgets/SearchField';

type Props = { value: string; onChangeText(text: string): void; aboveChips?: boolean };

export const ListSearch = ({ value, onChangeText, aboveChips = false }: Props) => (
  <View style={[styles.strip, aboveChips && styles.aboveChips]}>
    <SearchField value={value} onChangeText={onChangeText} placeholder="search" />
  </View>
);

const styles = StyleSheet.create({
  strip: { paddingVertical: space.part, paddingHorizontal: margin, backgroundColor: surface.card },
  aboveChips: { paddingBottom: 0 },
});
