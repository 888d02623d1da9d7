import { StyleSheet, View } from 'react-native';

import { margin, space, surface } from '../theme/look';
import { SearchField } from './SearchField';

type Props = {
  placeholder: string;
  value: string;
  onSearch(text: string): void;
  autoFocus?: boolean;
  /** Tabs below bring their own spacing. */
  aboveTabs?: boolean;
};

/** The search field above a list. It searches on each change, and again on the keyboard's search key. */
export const SearchStrip = ({ placeholder, value, onSearch, autoFocus, aboveTabs = false }: Props) => (
  <View style={[styles.strip, aboveTabs && styles.aboveTabs]}>
    <SearchField placeholder={placeholder} value={value} autoFocus={autoFocus} onChangeText={onSearch} onSubmit={() => onSearch(value)} />
  </View>
);

const styles = StyleSheet.create({
  strip: { paddingVertical: space.part, paddingHorizontal: margin, backgroundColor: surface.card },
  aboveTabs: { paddingBottom: 0 },
});
