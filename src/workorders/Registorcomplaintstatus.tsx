/*
 * Shows the open work-order counts and opens the matching list when one is pressed. Each load asks
 * for every counted module separately and stores the answers by module id, while the chosen tile
 * and the user's modules decide which are displayed. Loads can overlap, because both a pull to
 * refresh and reload signals in the store start them; two refs number the loads so that older
 * answers don't replace newer ones. Pressing a count first puts the list's filters into the store
 * and then opens its route.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { failureText, noAnswer, toastFailure } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { isInconclusive } from '@/shell/service';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import { margin, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { CountCell } from '@/shell/widgets/CountCell';
import { Dots } from '@/shell/widgets/Dots';
import { Footerview } from '@/shell/widgets/Footerview';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { Picture } from '@/shell/widgets/Picture';
import { Screen } from '@/shell/widgets/Screen';

import { countedModules, countOf, days, visibleModules, type CountColumn, type CountedModule } from './openCounts';
import { countWorkOrders, type CountRow } from './requests';

/**
 * A module has no entry until its first successful answer, which is how the dashboard tells "not
 * loaded" from "loaded without rows".
 */
type Counts = Partial<Record<CountedModule['id'], CountRow>>;

/** The dashboard: open work-order counts for the tile chosen on home. Each count opens its list. */
export function Registorcomplaintstatus() {
  const { WorkOrderModules, Modulesdata } = useFields('WorkOrderModules', 'Modulesdata');
  const [counts, setCounts] = useState<Counts>({});
  const [loading, setLoading] = useState(true);
  // Holds the text of the latest failure. It is displayed only while a visible module has no
  // counts at all.
  const [failure, setFailure] = useState(noAnswer);
  const loads = useRef(0);
  // For each module, the number of the load whose answer is on screen. It is kept per module
  // because the answers of one load arrive independently.
  const shown = useRef<Partial<Record<CountedModule['id'], number>>>({});

  /** An answer that arrives after a later load's answer is ignored. */
  const count = async ({ id, kind }: CountedModule, load: number) => {
    const answer = await countWorkOrders(kind);
    // If load 2 answers first, shown becomes 2, and load 1 arriving afterwards fails 1 > 2. If
    // load 2 fails instead, shown is untouched and a late answer to load 1 can still be used.
    if (answer.ok && load > (shown.current[id] ?? 0)) {
      shown.current[id] = load;
      // A successful answer without rows is stored as an empty object, so it doesn't count as a
      // failed load. The updater form keeps the counts that other modules stored in the meantime.
      setCounts((known) => ({ ...known, [id]: answer.rows[0] ?? {} }));
    }
    if (!answer.ok) setFailure(failureText(answer));
    return answer;
  };
  const countAll = async () => {
    // Taken once before anything is awaited, so all requests of this load share one number.
    const load = (loads.current += 1);
    // Covers hidden modules too, so another tile can show its counts without a new load. Each
    // count appears as soon as it arrives; the loading dots wait for all of them.
    const answers = await Promise.all(countedModules.map((module) => count(module, load)));
    setLoading(false);
    // Gives refresh the first inconclusive answer, in module order. Other failures are left to the
    // failure text alone.
    return answers.find(isInconclusive);
  };
  const refresh = async () => {
    const failed = await countAll();
    if (failed) toastFailure(failed);
  };
  // Reloads started by these store fields discard the result, so a failure raises no toast, unlike
  // one the user asked for.
  useWatch(['CCMComplaintReload', 'WorkOrderReloaded', 'MissingAssetReload'], () => void countAll());

  const modules = visibleModules(WorkOrderModules, Modulesdata);
  return (
    <Screen
      title="Work Orders - (OPEN)"
      onBackKey={() => openRoute('home', { usern: getState().UserName })}
      onRefresh={refresh}
      footer={<Footerview title="Workorders" />}
    >
      <View style={styles.loader}>{loading && <Dots />}</View>
      {modules.map((module) => (
        <ModuleCounts key={module.id} module={module} counts={counts[module.id]} />
      ))}
      {!loading && modules.some(({ id }) => !counts[id]) && <LoadFailure message={failure} onRetry={refresh} />}
      {modules.length === 0 && <ColumnTitles columns={days} />}
    </Screen>
  );
}

function ModuleCounts({ module: { title, picture, columns, list }, counts }: { module: CountedModule; counts: CountRow | undefined }) {
  // The store is filled before the route opens, so the list finds its filter in place. A column's
  // own stage wins over the list's default, even when it is 0, and the tab field is left as it was
  // if the list has none or the column names no tab.
  const openList = ({ tab, stage }: CountColumn) => {
    cdispatch({ type: 'ExecuText', payload: stage ?? list.ExecuText });
    if (list.tabField && tab) cdispatch({ type: list.tabField, payload: tab });
    openRoute(list.route, { statusid: list.statusid });
  };
  return (
    <View style={styles.module}>
      <ColumnTitles columns={columns} />
      <Card>
        <View style={styles.row}>
          <View style={styles.type}>
            <Picture name={picture} size={30} />
            <AppText kind="tile">{title}</AppText>
          </View>
          <View style={styles.columns}>
            {columns.map((column) => (
              <View key={column.title} style={styles.cell}>
                <CountCell
                  count={countOf(counts, column.field)}
                  color={column.color}
                  label={`${title.replace(/\s+/g, ' ').trim()}, ${column.title}`}
                  onPress={() => openList(column)}
                />
              </View>
            ))}
          </View>
        </View>
      </Card>
    </View>
  );
}

/**
 * Used above each module's counts, and on its own with the day columns when no module is visible.
 */
const ColumnTitles = ({ columns }: { columns: readonly CountColumn[] }) => (
  <View style={styles.titles}>
    <AppText kind="tile" color="quiet" style={styles.type}>
      Type
    </AppText>
    <View style={styles.columns}>
      {columns.map(({ title }) => (
        <AppText key={title} kind="tile" color="quiet" style={styles.column}>
          {title}
        </AppText>
      ))}
    </View>
  </View>
);

/**
 * The heading row and the count row share the 35 to 65 split of type and columns, which keeps each
 * title above its count. A change to one share moves both rows.
 */
const styles = StyleSheet.create({
  // Reserves its space, so that the counts don't move under a finger.
  loader: { height: moderatescale(10), marginVertical: -space.pair },
  module: { gap: space.part },
  titles: { flexDirection: 'row', marginHorizontal: margin, paddingHorizontal: space.card, paddingTop: space.pair },
  row: { flexDirection: 'row', alignItems: 'center' },
  type: { flex: 35, gap: space.pair },
  columns: { flex: 65, flexDirection: 'row' },
  column: { flex: 1, textAlign: 'center' },
  cell: { flex: 1, alignItems: 'center' },
});
