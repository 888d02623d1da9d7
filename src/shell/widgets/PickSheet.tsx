import { use, useRef, useState, type ReactElement, type ReactNode } from 'react';
import { FlatList, Platform, Pressable, StyleSheet, View } from 'react-native';

import { sameId } from '../store/compare';
import { line, space, surface, tint } from '../theme/look';
import { moderatescale, windowHeight } from '../theme/scaling';
import { AppText } from './AppText';
import { cleaningNotice, type Cleaning } from './cleaningNotice';
import { Dots } from './Dots';
import { EmptyState, type EmptyPicture } from './EmptyState';
import { FailureBar } from './FailureBar';
import { FieldNotice } from './FieldNotice';
import { Icon } from './Icon';
import { SearchField } from './SearchField';
import { BottomPadding, Sheet } from './Sheet';

type Props<Row> = {
  title: string;
  subtitle?: string;
  rows: readonly Row[];
  idOf(row: Row): string | number;
  /** Some rows have no name. */
  nameOf(row: Row): string | null | undefined;
  /** Shown before the name. */
  codeOf?(row: Row): string;
  /** The id of the row that is chosen now. */
  chosen?: string | number | null;
  onChoose(row: Row): void;
  onClose(): void;
  /** For server-side search. Without it the sheet filters its rows by name. */
  onSearch?(text: string): void;
  /** False hides the search field. */
  searchable?: boolean;
  searchPlaceholder?: string;
  /** A button beside the search field. */
  searchAction?: ReactNode;
  /** The cleaning of a search text that can be sent as the value. */
  searchCleaning?: Cleaning;
  /** Called when the last row becomes visible, to load the next page. */
  onEnd?(): void;
  loading?: boolean;
  /** Why the last request failed: shown in place of the rows, or below the list. */
  failure?: string;
  onRetry?(): void;
  /** What the list shows without rows. */
  emptyPicture?: EmptyPicture;
};

/** The rows of a pick list. It calls `onClose` after a choice too. */
export function PickSheet<Row>({
  title,
  subtitle,
  rows,
  idOf,
  nameOf,
  codeOf,
  chosen,
  onChoose,
  onClose,
  onSearch,
  searchable = true,
  searchPlaceholder,
  searchAction,
  searchCleaning,
  onEnd,
  loading = false,
  failure,
  onRetry,
  emptyPicture,
}: Props<Row>) {
  const [typed, setTyped] = useState('');
  const look = (text: string) => {
    setTyped(text);
    onSearch?.(text);
  };
  const choose = (row: Row) => {
    onClose();
    onChoose(row);
  };
  const notice = cleaningNotice(typed, searchCleaning);
  const shown = onSearch ? rows : rows.filter((row) => matches(typed, codeOf?.(row), nameOf(row)));
  return (
    <Sheet title={title} onClose={onClose}>
      {subtitle !== undefined && (
        <AppText kind="label" color="quiet" style={styles.subtitle}>
          {subtitle}
        </AppText>
      )}
      {searchable && (onSearch || rows.length > fewRows) && (
        <View style={styles.search}>
          <View style={styles.name}>
            <SearchField value={typed} onChangeText={look} onSubmit={() => onSearch?.(typed)} placeholder={searchPlaceholder} />
          </View>
          {searchAction}
        </View>
      )}
      {notice !== '' && (
        <View style={styles.notice}>
          <FieldNotice text={notice} />
        </View>
      )}
      <PickRows
        label={title.trim()}
        search={typed}
        rows={shown}
        keyOf={(row, index) => `${idOf(row)} ${index}`}
        renderRow={(row) => (
          <PickRow code={codeOf?.(row)} name={nameOf(row) ?? ''} chosen={sameId(idOf(row), chosen)} onPress={() => choose(row)} />
        )}
        loading={loading}
        failure={failure}
        onRetry={onRetry}
        onEnd={onEnd}
        emptyPicture={emptyPicture}
        isFull={onSearch !== undefined && rows.length === 0}
      />
    </Sheet>
  );
}

type RowsProps<Row> = Pick<Props<Row>, 'rows' | 'loading' | 'failure' | 'onRetry' | 'onEnd' | 'emptyPicture'> & {
  label: string;
  /** The list starts at its top when this changes. */
  search: string;
  keyOf(row: Row, index: number): string;
  renderRow(row: Row): ReactElement;
  /** Opens as high as a long list, so that the search field above stays in place when the rows come. */
  isFull: boolean;
};

/**
 * The list stands at the foot of the screen, so a change of its height would move the rows under the user's finger. It keeps the
 * height that it has with its first rows, and room for the loader below the last one.
 */
function PickRows<Row>({ label, search, rows, keyOf, renderRow, loading, failure, onRetry, onEnd, emptyPicture, isFull }: RowsProps<Row>) {
  const padding = use(BottomPadding);
  const [height, setHeight] = useState(isFull ? windowHeight : undefined);
  // A list too short to scroll never fires the end event.
  const heights = useRef({ list: 0, rows: 0 });
  const measure = (known: Partial<typeof heights.current>) => {
    Object.assign(heights.current, known);
    if (rows.length > 0 && heights.current.rows <= heights.current.list + 1) onEnd?.();
  };
  return (
    <View style={[styles.list, { marginBottom: -padding, flexBasis: height, minHeight: rows.length === 0 ? emptyHeight : 0 }]}>
      <FlatList
        key={search}
        {...(rows.length > 0 && listOfOptions && { ...listOfOptions, accessibilityLabel: label })}
        data={rows}
        keyExtractor={keyOf}
        renderItem={({ item }) => renderRow(item)}
        // Enough to fill the screen, so that the first height is the right one.
        initialNumToRender={20}
        keyboardShouldPersistTaps="handled"
        onEndReached={onEnd}
        onEndReachedThreshold={0.5}
        onContentSizeChange={(_, rowsHeight) => {
          // More rows can come than are known at first.
          if (rows.length > 0) setHeight(height ?? Math.max(rowsHeight, loading ? emptyHeight : 0));
          measure({ rows: rowsHeight });
        }}
        ListEmptyComponent={<EmptyState loading={loading} failure={failure} onRetry={onRetry} picture={emptyPicture} />}
        ListFooterComponent={
          <View style={[styles.foot, { minHeight: Math.max(padding, loaderHeight) }]}>{rows.length > 0 && loading && <Dots />}</View>
        }
        onLayout={({ nativeEvent }) => measure({ list: nativeEvent.layout.height })}
      />
      {failure && !loading && rows.length > 0 && (
        <View style={{ paddingBottom: padding }}>
          <FailureBar message={failure} onRetry={onRetry} />
        </View>
      )}
    </View>
  );
}

function PickRow({ code, name, chosen, onPress }: { code?: string; name: string; chosen: boolean; onPress(): void }) {
  return (
    <Pressable
      role="option"
      accessibilityLabel={code ? `${code} ${name}` : name}
      aria-selected={chosen}
      onPress={onPress}
      style={({ pressed }) => [styles.row, chosen ? styles.chosen : pressed && styles.pressed]}
    >
      {Boolean(code) && (
        <AppText kind="label" color="quiet" style={styles.code}>
          {`${code} `}
        </AppText>
      )}
      <AppText kind={chosen ? 'header' : 'input'} color={chosen ? 'blue' : 'text'} style={styles.name}>
        {name}
      </AppText>
      {chosen && <Icon name="check" />}
    </Pressable>
  );
}

/** The ARIA role for the options' container. Native doesn't support it. */
const listOfOptions = Platform.OS === 'web' && { role: 'listbox' as 'list' };
/** Longer lists get a search field. */
const fewRows = 6;
const loaderHeight = moderatescale(42);
/** Enough for the message in place of rows. */
const emptyHeight = moderatescale(200);

/** Whether a row's code and name contain the typed text. */
export const matches = (typed: string, code: string | undefined, name: string | null | undefined): boolean =>
  `${code ?? ''} ${name ?? ''}`.toLowerCase().includes(typed.trim().toLowerCase());

const styles = StyleSheet.create({
  subtitle: { paddingHorizontal: space.sheet, paddingBottom: space.part },
  notice: { paddingHorizontal: space.pair, paddingBottom: space.part },
  search: { flexDirection: 'row', alignItems: 'center', gap: space.part, paddingHorizontal: space.sheet, paddingBottom: space.part },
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
  code: { width: moderatescale(76) },
  name: { flex: 1 },
  foot: { justifyContent: 'center' },
});
