/*
 * Runs the asset list: `usePages` asks for pages or search results, a layout effect copies its
 * rows to the store, and `Listview` reads them from there. The search text decides which request
 * is sent and whether reaching the end of the list asks for more. The header's count comes from
 * the rows themselves, not from a request of its own.
 */
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { alert } from '@/shell/dialogs';
import { usePages } from '@/shell/hooks/usePages';
import { openRoute } from '@/shell/navigation';
import { RefreshSessionToken } from '@/shell/service/token';
import { cdispatch, useWatch } from '@/shell/store';
import type { AssetRegistryRow } from '@/shell/store/rows/assets';
import { ColorPalette } from '@/shell/theme/ColorPalette';
import { margin, space } from '@/shell/theme/look';
import { Button } from '@/shell/widgets/Button';
import { CountCell } from '@/shell/widgets/CountCell';
import { Footerview } from '@/shell/widgets/Footerview';
import { Screen } from '@/shell/widgets/Screen';

import { SearchStrip } from '../SearchStrip';
import { Listview } from './Listview';
import { LoadAssetPage, SearchAssets } from './requests';

const underDevelopment = () => void alert('Under development');

/** The tenant's assets, page by page or searched by name. Each opening starts at the first page. */
export function Assetlist() {
  useWatch([], RefreshSessionToken);
  // A search ignores the page number, because `SearchAssets` gives a single answer of at most 50
  // rows.
  const pages = usePages<AssetRegistryRow>({
    ask: (page, search) => (search ? SearchAssets(search) : LoadAssetPage(page)),
    idColumn: 'AssetIDPK',
    // The stored page number moves only after a successful answer, so a failed page leaves it as
    // it was.
    onAnswer: ({ ok }, page) => ok && cdispatch({ type: 'AssetSelectindex', payload: page }),
  });
  // `onEnd` is taken out of the rest, since it goes to `Listview` under another name and only
  // under a condition.
  const { rows, onEnd, ...status } = pages.list;
  // As a layout effect, this updates the store before the screen is painted, so rows left from an
  // earlier opening don't flash up.
  useLayoutEffect(() => cdispatch({ type: 'AssetListdata', payload: rows }), [rows]);

  // Blanks alone don't count as a search.
  const isSearching = pages.search.trim() !== '';
  const hasNoAnswer = status.loading || status.failure !== undefined;
  // The total is read from the first row. Without rows it is blank while loading or after a
  // failure, as the number is unknown then, and 0 once an answer came back empty.
  const count = rows[0]?.TotalCount ?? (hasNoAnswer ? '' : 0);

  // During a search the list gets no end callback, as asking again would only bring the same first
  // 50 matches.
  return (
    <Screen title="Assets" scrolls={false} footer={<Footerview title="Buildings" />}>
      <SearchStrip
        onBlue
        placeholder="Search by Asset Name"
        value={pages.search}
        onChangeText={pages.setSearch}
        onSubmit={() => void status.onRefresh()}
        onFilter={underDevelopment}
      />
      <View style={styles.actions}>
        <View style={styles.action}>
          <Button title="Add Asset" kind="second" icon={{ name: 'plus' }} onPress={() => openRoute('NewAssets')} />
        </View>
        <View style={styles.action}>
          <Button title="High Priority" kind="second" onPress={underDevelopment} />
        </View>
        <CountCell count={count} color="blue" label="Assets" />
      </View>
      <Listview {...status} listKey={pages.answeredSearch} isSearching={isSearching} callindexvalue={isSearching ? undefined : onEnd} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  actions: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.part,
    paddingHorizontal: margin,
    paddingBottom: space.part,
    backgroundColor: ColorPalette.headercolor,
  },
  action: { flex: 1 },
});
