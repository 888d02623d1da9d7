/*
 * Lets the user search the stock by name, filter it, and pick one material for the work order.
 * Three paged lists, one for each filter, live side by side, and the filter merely selects which
 * one is drawn. Pressing a card asks for the material's store locations; if there are some, one is
 * chosen in a sheet first. Either way a confirmation follows, and a yes puts the row into the
 * store and opens the materials screen.
 */
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { wait } from '@/platform/wait';
import { confirm, showToast, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { usePages } from '@/shell/hooks/usePages';
import { goBack, openRoute } from '@/shell/navigation';
import { isInconclusive } from '@/shell/service';
import { cdispatch, getState, useWatch } from '@/shell/store';
import type { MaterialStockRow } from '@/shell/store/rows/materials';
import { space, surface } from '@/shell/theme/look';
import { CheckRow } from '@/shell/widgets/ChoiceRow';
import { PagedList } from '@/shell/widgets/PagedList';
import { Screen } from '@/shell/widgets/Screen';
import { SearchStrip } from '@/shell/widgets/SearchStrip';

import { LoadMaterialStock, LoadStoreStock, type StockKind } from '../requests';
import { WaitPanel } from '../WaitPanel';
import { StockCard } from './StockCard';
import { StoreSheet } from './StoreSheet';

/**
 * The order here is both that of the check rows and that in which the lists are first loaded.
 */
const filters = [
  ['ALLSTOCK', 'All'],
  ['WITHSTOCK', 'Available'],
  ['WITHOUTSTOCK', 'Not-Available'],
] as const;

/** From choosing a store location to the confirmation, in milliseconds. */
const confirmDelay = 2000;

/** A service may list a material once for each store, so its id alone doesn't identify a card. */
async function loadCards(kind: StockKind, page: number, search: string | undefined) {
  // The page and the position make the key unique: material 12 in the fourth row of page 2 gets
  // `12/2/3`.
  const answer = await LoadMaterialStock(getState().SelectedCCmComplaint[0], kind, page, search);
  return { ...answer, rows: answer.rows.map((row, index) => ({ ...row, cardKey: `${row.MaterialIDPK}/${page}/${index}` })) };
}

/**
 * Loading on mount is off because the screen starts the three lists itself, one after the other.
 */
const useStockList = (kind: StockKind) =>
  usePages<MaterialStockRow & { cardKey: string }>({
    ask: (page, search) => loadCards(kind, page, search),
    idColumn: 'cardKey',
    keepsRows: true,
    loadsOnMount: false,
    onAnswer: (answer) => {
      if (answer.ok && answer.rows.length === 0) showToast('No more data to display');
      // Without an answer, the list itself says so.
      if (!answer.ok && answer.outcome !== 'none') showToast('Something went wrong try again later');
    },
  });

/** The stock catalogue. The picked material goes back to the materials screen in `SelectedMaterial`. */
export function Materiallist() {
  // These are hook calls, so all three must run on every render and in the same order, whichever
  // filter is shown.
  const lists = { ALLSTOCK: useStockList('ALLSTOCK'), WITHSTOCK: useStockList('WITHSTOCK'), WITHOUTSTOCK: useStockList('WITHOUTSTOCK') };
  const [filter, setFilter] = useState<StockKind>('ALLSTOCK');
  const [search, setSearch] = useState('');
  const [locations, setLocations] = useState<readonly MaterialStockRow[]>();
  const [isWaiting, run] = useBusy();
  const isMounted = useIsMounted();
  const shown = lists[filter];
  // The filters the user has already searched. It is a ref so that the first-load loop, which may
  // still be waiting for an earlier list, sees a search made in the meantime.
  const searched = useRef(new Set<StockKind>());

  useWatch([], async () => {
    // Both checks are made again before each list: leaving the screen stops further loads, and a
    // searched list is passed over because its search already asks for rows.
    for (const [kind] of filters) if (isMounted() && !searched.current.has(kind)) await lists[kind].reload();
  });

  const searchFor = (text: string) => {
    // Noted before the search starts, so that the first-load loop can't reload this list
    // afterwards.
    searched.current.add(filter);
    setSearch(text);
    shown.setSearch(text);
  };

  const ConfirmMaterialPick = async (row: MaterialStockRow) => {
    if (!(await confirm({ title: 'Selected Material', text: 'Do you want to Add this material.', yes: 'Yes', no: 'No' }))) return;
    // The payload is an array because `SelectedMaterial` holds a list: the materials screen reads
    // its first entry and clears it with an empty one.
    cdispatch({ type: 'SelectedMaterial', payload: [row] });
    openRoute('Newmaterial');
  };

  const pick = (row: MaterialStockRow) =>
    run(async () => {
      Keyboard.dismiss();
      const answer = await LoadStoreStock(row);
      // The user may have left during the request, and then no sheet or dialog should appear over
      // another screen.
      if (!isMounted()) return;
      // An inconclusive answer doesn't prove that there are no locations, so it ends here. A
      // conclusive one without rows goes on with the pressed card itself. The confirmation isn't
      // awaited, so `run` ends and the wait panel doesn't stay up behind the dialog.
      if (isInconclusive(answer)) toastFailure(answer);
      else if (answer.rows.length > 0) setLocations(answer.rows);
      else void ConfirmMaterialPick(row);
    });

  const pickLocation = (row: MaterialStockRow) =>
    run(async () => {
      // The sheet closes first, and the wait panel covers the list during the delay. The row
      // confirmed afterwards is that of the location, not that of the card.
      setLocations(undefined);
      await wait(confirmDelay);
      if (isMounted()) void ConfirmMaterialPick(row);
    });

  // The list's key joins the filter and the answered search, so a change of either mounts a new
  // list instead of keeping the old scroll position. During a pick the content stays mounted but
  // is hidden from screen readers, with the wait panel beside it.
  return (
    <Screen title="Material List" scrolls={false} onBack={() => openRoute('Newmaterial')} onBackKey={goBack}>
      <SearchStrip placeholder="Search by Material Name" value={search} onSearch={searchFor} />
      <View style={styles.fill}>
        <View aria-hidden={isWaiting} style={styles.fill}>
          {lists.ALLSTOCK.rows.length > 0 && (
            <View style={styles.filters}>
              {filters.map(([kind, label]) => (
                <CheckRow key={kind} label={label} value={kind === filter} onChange={() => setFilter(kind)} />
              ))}
            </View>
          )}
          {!shown.list.loading && (
            <PagedList
              key={`${filter} ${shown.answeredSearch}`}
              label="Materials"
              {...shown.list}
              keyOf={({ cardKey }) => cardKey}
              renderRow={(row) => <StockCard row={row} onPress={() => void pick(row)} />}
            />
          )}
          {shown.list.loading && (
            <View style={styles.fill}>
              <WaitPanel />
            </View>
          )}
        </View>
        {isWaiting && <WaitPanel />}
      </View>
      {locations && <StoreSheet rows={locations} onChoose={(row) => void pickLocation(row)} onClose={() => setLocations(undefined)} />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  filters: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: space.dialog, backgroundColor: surface.card },
});
