/*
 * Lays out a search field, a filter button and optional further buttons in one row, either plain
 * or as a continuation of the header.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ColorPalette } from '@/shell/theme/ColorPalette';
import { margin, space } from '@/shell/theme/look';
import { IconButton } from '@/shell/widgets/IconButton';
import { SearchField } from '@/shell/widgets/SearchField';

/**
 * Takes the search field's own props as well; whatever is not named here is handed on to it.
 */
type Props = ComponentProps<typeof SearchField> & {
  onFilter(): void;
  /** Continues the header bar, in its colour. */
  onBlue?: boolean;
  /** Further icon buttons. */
  children?: ReactNode;
};

/** A search field with the filter button at its right. */
export function SearchStrip({ onFilter, onBlue = false, children, ...search }: Props) {
  return (
    <View style={[styles.strip, onBlue && styles.blue]}>
      <View style={styles.field}>
        <SearchField {...search} />
      </View>
      <IconButton icon={{ name: 'filter-outline' }} label="Filter" onBlue={onBlue} onPress={onFilter} />
      {children}
    </View>
  );
}

/**
 * The field takes the width that the buttons leave. The blue variant adds its own padding at the
 * sides and the bottom.
 */
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', gap: space.pair },
  blue: { paddingHorizontal: margin, paddingBottom: space.part, backgroundColor: ColorPalette.headercolor },
  field: { flex: 1 },
});
