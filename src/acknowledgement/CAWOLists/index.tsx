/*
 * Lists the work orders behind one count page by page and, for the unsigned ones, passes the
 * selected rows on to the feedback page. The selection is a set of ids kept apart from the loaded
 * rows, and `Checked` is worked out from it on each render. A change of `FeedBackReload` empties
 * the selection and loads the list afresh.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { alert } from '@/shell/dialogs';
import { usePages } from '@/shell/hooks/usePages';
import { goBack, openRoute, useParams } from '@/shell/navigation';
import { useWatch } from '@/shell/store';
import type { AcknowledgeWorkOrderRow } from '@/shell/store/rows/acknowledgement';
import { margin, space, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { BackNextBar } from '@/shell/widgets/BackNextBar';
import { Chip } from '@/shell/widgets/Badge';
import { CheckRow } from '@/shell/widgets/ChoiceRow';
import { PagedList } from '@/shell/widgets/PagedList';
import { Screen } from '@/shell/widgets/Screen';

import { closedModules, idOf } from '../closedModules';
import { LoadAcknowledgeList } from '../requests';
import { ClosedCard } from './ClosedCard';

/**
 * `isAll` is the state of the "Select ALL" box. It is stored, not derived from `ids`.
 */
type Selection = { ids: ReadonlySet<string>; isAll: boolean };

/**
 * Shared as the starting value and for resets, so its set must not be changed in place.
 */
const noSelection: Selection = { ids: new Set(), isAll: false };

/** The closed work orders behind one count. Those not signed yet can be selected for an acknowledgement. */
export function CAWOLists() {
  const { ShowListedWOVal, ShowListedWOModule: module, ShowListedWOType, CACountFindList } = useParams('CAWOLists');
  // These are the values that the counts page gives to its two "Not Signed" cells.
  const canSelect = ShowListedWOVal === '2' || ShowListedWOVal === '4';
  const [selection, setSelection] = useState(noSelection);
  const pages = usePages<AcknowledgeWorkOrderRow>({
    // The first load is left to the `useWatch` below, hence `loadsOnMount: false`.
    ask: (page) => LoadAcknowledgeList(ShowListedWOType, CACountFindList[0], page),
    idColumn: closedModules[module].idColumn,
    loadsOnMount: false,
  });
  // Copies the rows, so the loaded ones stay free of the selection.
  const rows = pages.rows.map((row) => ({ ...row, Checked: selection.ids.has(idOf(module, row)) }));

  // An acknowledgement can be accepted after the user has come back here. Its work orders must then leave the list.
  useWatch(['FeedBackReload'], () => {
    setSelection(noSelection);
    void pages.reload();
  });

  const CheckedWOData = (checked: boolean, row: AcknowledgeWorkOrderRow) =>
    setSelection((current) => {
      // React needs a new object to notice the change. Starting from `current` keeps both of two
      // quick ticks.
      const ids = new Set(current.ids);
      if (checked) ids.add(idOf(module, row));
      else ids.delete(idOf(module, row));
      // A single tick or untick turns "Select ALL" off. With 20 rows selected, unticking one
      // leaves 19 ids and an empty "Select ALL" box.
      return { ids, isAll: false };
    });

  // Takes the rows loaded so far, as the ids of later pages are not known yet. Unticking empties
  // the whole set.
  const SelectAllChecked = (isAll: boolean) => setSelection({ ids: new Set(isAll ? rows.map((row) => idOf(module, row)) : []), isAll });

  const next = () => {
    // Taking out the first row shows the compiler that the list passed on is not empty. The
    // feedback page relies on that: it files the signature under `WODetails[0]`.
    const [first, ...others] = rows.filter(({ Checked }) => Checked);
    if (!first) return void alert('Alert', 'No Selected Work Orders Found');
    openRoute('CAWOListsFeedBack', { WODetails: [first, ...others], ShowListedWOModule: module, CACountFindList });
  };

  // With no rows and a failure the number is unknown, so the chip shows a dash instead of 0. Only
  // then is a refresh offered.
  const hasOnlyFailed = rows.length === 0 && pages.list.failure !== undefined;
  return (
    <Screen title={`Work Orders - (${module} Closed)`} scrolls={false} footer={canSelect && <BackNextBar onBack={goBack} onNext={next} />}>
      <View style={styles.bar}>
        <View>
          <Chip text={`All (${hasOnlyFailed ? '–' : rows.length})`} />
        </View>
        {canSelect && <CheckRow label="Select ALL" value={selection.isAll} onChange={SelectAllChecked} />}
      </View>
      <PagedList
        {...pages.list}
        emptyPicture="none"
        label="Closed work orders"
        rows={rows}
        // Reloading would drop the later pages with their selected rows.
        onRefresh={hasOnlyFailed ? pages.reload : undefined}
        keyOf={(row) => idOf(module, row)}
        renderRow={(row) => (
          <ClosedCard
            module={module}
            row={row}
            onPress={() => openRoute('CAWOListsDetails', { WODetails: [row], ShowListedWOModule: module })}
            onCheck={canSelect ? (checked) => CheckedWOData(checked, row) : undefined}
          />
        )}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.part,
    minHeight: moderatescale(52),
    paddingHorizontal: margin,
    backgroundColor: surface.card,
  },
});
