import { useRef, useState } from 'react';
import { FlatList, Platform, Pressable, StyleSheet, View } from 'react-native';

import { sameId } from '../store/compare';
import { line, space, surface, tint } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { Dots } from './Dots';
import { EmptyState } from './EmptyState';
import { Icon } from './Icon';
import { SearchField } from './SearchField';
import { Sheet } from './Sheet';

type Props<Row> = {
  title: string;
  rows: readonly Row[];
  idOf(row: Row): string | number;
  /** Some rows of a service have none. */
  nameOf(row: Row): string | null | undefined;
  /** The id of the row that is chosen now. */
  chosen?: string | number | null;
  onChoose(row: Row): void;
  onClose(): void;
  /** For rows that the service searches. Without it the sheet looks through the names of its rows. */
  onSearch?(text: string): void;
  /** The last row is on view: time for the next page. */
  onEnd?(): void;
  loading?: boolean;
};

/** The rows of a pick list. The host closes it, also after a choice. */
export function PickSheet<Row>({ title, rows, idOf, nameOf, chosen, onChoose, onClose, onSearch, onEnd, loading = false }: Props<Row>) {
  const [typed, setTyped] = useState('');
  const [height, setHeight] = useState(0);
  const look = (text: string) => {
    setTyped(text);
    onSearch?.(text);
  };
  const wanted = typed.trim().toLowerCase();
  const shown = onSearch ? rows : rows.filter((row) => (nameOf(row) ?? '').toLowerCase().includes(wanted));
  // Rows that need no scrolling never reach the end by it.
  const heights = useRef({ list: 0, rows: 0 });
  const measure = (known: Partial<typeof heights.current>) => {
    Object.assign(heights.current, known);
    if (shown.length > 0 && heights.current.rows <= heights.current.list + 1) onEnd?.();
  };
  return (
    <Sheet title={title} onClose={onClose}>
      {(onSearch || rows.length > fewRows) && (
        <View style={styles.search}>
          <SearchField value={typed} onChangeText={look} />
        </View>
      )}
      <FlatList
        {...(shown.length > 0 && listOfOptions)}
        data={shown}
        keyExtractor={(row) => String(idOf(row))}
        renderItem={({ item }) => <PickRow name={nameOf(item) ?? ''} chosen={sameId(idOf(item), chosen)} onPress={() => onChoose(item)} />}
        keyboardShouldPersistTaps="handled"
        onEndReached={onEnd}
        onEndReachedThreshold={0.5}
        onContentSizeChange={(_, rowsHeight) => measure({ rows: rowsHeight })}
        ListEmptyComponent={<EmptyState loading={loading} />}
        ListFooterComponent={
          loading && shown.length > 0 ? (
            <View style={styles.more}>
              <Dots />
            </View>
          ) : null
        }
        // The sheet keeps its height while a search shortens the list.
        onLayout={({ nativeEvent }) => {
          setHeight(Math.max(height, nativeEvent.layout.height));
          measure({ list: nativeEvent.layout.height });
        }}
        style={[styles.list, typed !== '' && { flexBasis: height }]}
      />
    </Sheet>
  );
}

function PickRow({ name, chosen, onPress }: { name: string; chosen: boolean; onPress(): void }) {
  return (
    <Pressable
      role="option"
      accessibilityLabel={name}
      aria-selected={chosen}
      onPress={onPress}
      style={({ pressed }) => [styles.row, chosen ? styles.chosen : pressed && styles.pressed]}
    >
      <AppText kind={chosen ? 'header' : 'input'} color={chosen ? 'blue' : 'text'} numberOfLines={2} style={styles.name}>
        {name}
      </AppText>
      {chosen && <Icon name="check" />}
    </Pressable>
  );
}

/** What options belong to in a browser. Phones don't know this role. */
const listOfOptions = Platform.OS === 'web' && { role: 'listbox' as 'list' };
/** This many rows are seen at a glance; more of them can be searched. */
const fewRows = 6;

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.sheet, paddingBottom: space.part },
  list: { flexGrow: 0, flexShrink: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.card,
    minHeight: moderatescale(52),
    paddingVertical: space.part,
    paddingHorizontal: space.sheet,
    borderBottomWidth: 1,
    borderBottomColor: line.hair,
  },
  chosen: { backgroundColor: tint.blue },
  pressed: { backgroundColor: surface.canvas },
  name: { flex: 1 },
  more: { padding: space.sheet },
});
