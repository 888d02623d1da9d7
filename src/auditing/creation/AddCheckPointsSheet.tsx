import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';

import { ink, line, space, surface } from '@/shell/theme/look';
import { responsiveHeight } from '@/shell/theme/scaling';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { FailureBar } from '@/shell/widgets/FailureBar';
import { Footer } from '@/shell/widgets/Footer';
import { Icon } from '@/shell/widgets/Icon';
import { SearchField } from '@/shell/widgets/SearchField';
import { Sheet } from '@/shell/widgets/Sheet';

import { CheckPointLine } from './CheckPointLine';
import { checkPointKey } from './checkPoints';
import { useCheckPointChoices } from './useCheckPointChoices';

/** Adds check points from the tenant's whole list. */
export function AddCheckPointsSheet({ onClose }: { onClose(): void }) {
  const { choices, loading, failure, load, toggle, addMarked } = useCheckPointChoices();
  const [search, setSearch] = useState('');

  const changeSearch = (text: string) => {
    setSearch(text);
    void load(text);
  };
  const retry = () => void load(search);
  const add = () => {
    addMarked();
    onClose();
  };

  return (
    <Sheet label="Add check points" onClose={onClose} footer={<Footer title="Add" nextBtn={add} />}>
      <View style={styles.search}>
        <SearchField value={search} onChangeText={changeSearch} placeholder="search" />
      </View>
      <View style={styles.list}>
        <FlatList
          // A new search starts at the top.
          key={search}
          data={choices}
          keyExtractor={(row, index) => `${checkPointKey(row)} ${index}`}
          renderItem={({ item, index }) => (
            <Pressable
              role="checkbox"
              accessibilityLabel={item.RMCheckPointName ?? ''}
              aria-checked={item.Checked}
              onPress={() => toggle(item)}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              <CheckPointLine
                text={item.RMCheckPointName ?? ''}
                isFirst={index === 0}
                right={<Icon name={item.Checked ? 'radiobox-marked' : 'radiobox-blank'} color={item.Checked ? ink.blue : line.edge} />}
              />
            </Pressable>
          )}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={<EmptyState loading={loading} failure={failure} onRetry={retry} picture="none" />}
        />
        {failure && choices.length > 0 && <FailureBar message={failure} onRetry={retry} />}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  search: { padding: space.sheet, paddingBottom: space.part },
  // A fixed height keeps the search field in place while the results change.
  list: { flexGrow: 0, flexShrink: 1, height: responsiveHeight(60) },
  row: { paddingHorizontal: space.sheet },
  pressed: { backgroundColor: surface.canvas },
});
