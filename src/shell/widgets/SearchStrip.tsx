import { StyleSheet, View } from 'react-native';

import { margin, space, surface } from '../theme/look';
import { SearchField } from './SearchField';

type Props = { placeholder: string; value: string; onSearch(text: string): void };

/** The search field above a list. It searches on each change, and again on the keyboard's search key. */
export const SearchStrip = ({ placeholder, value, onSearch }: Props) => (
  <View style={styles.strip}>
    <SearchField placeholder={placeholder} value={value} onChangeText={onSearch} onSubmit={() => onSearch(value)} />
  </View>
);

const styles = StyleSheet.create({
  strip: { paddingVertical: space.part, paddingHorizontal: margin, backgroundColor: surface.card },
});
