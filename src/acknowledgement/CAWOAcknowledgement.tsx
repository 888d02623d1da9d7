/*
 * Loads one row of counts for the search in the route and lays it out as a table of modules
 * against signed and not signed. The constant `table` ties a cell both to its column in that row
 * and to the parameters of the list that it opens. The counts load again when `FeedBackReload`
 * changes, on refresh and on retry.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useLoad } from '@/shell/hooks/useLoad';
import { openRoute, useParams } from '@/shell/navigation';
import { useWatch } from '@/shell/store';
import { margin, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { CountCell } from '@/shell/widgets/CountCell';
import { Dots } from '@/shell/widgets/Dots';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { Picture } from '@/shell/widgets/Picture';
import { Screen } from '@/shell/widgets/Screen';

import { LoadAcknowledgeCounts, type CountsRow } from './requests';

/**
 * The titles serve as column headings and as part of the spoken label of a count.
 */
const signed = { title: 'Signed', color: 'green' } as const;
const notSigned = { title: 'Not Signed', color: 'blue' } as const;

/**
 * The `value` strings run on across the modules, and `CAWOLists` allows selection for '2' and '4',
 * so a renumbering must be made in both places. Breakdown reads the `CCM` columns although its
 * module is `BDM`.
 */
const table = [
  {
    name: 'Breakdown',
    picture: 'breakdown',
    module: 'BDM',
    cells: [
      { ...signed, field: 'CCMSigned', value: '1', kind: 'CCMSIGNEDLIST' },
      { ...notSigned, field: 'CCMNotSigned', value: '2', kind: 'CCMNOTSIGNEDLIST' },
    ],
  },
  {
    name: 'Preventive',
    picture: 'preventive',
    module: 'PPM',
    cells: [
      { ...signed, field: 'PPMSigned', value: '3', kind: 'PPMSIGNEDLIST' },
      { ...notSigned, field: 'PPMNotSigned', value: '4', kind: 'PPMNOTSIGNEDLIST' },
    ],
  },
] as const;

/** How many closed work orders the customer has and has not acknowledged. Each count opens its list. */
export function CAWOAcknowledgement() {
  // Keeps the search of the first render for as long as the page is mounted.
  const [CACountFindList] = useState(useParams('CAWOAcknowledgement').CACountFindList);
  const { rows, loading, failure, load } = useLoad<CountsRow>();
  const reload = () => load(LoadAcknowledgeCounts(CACountFindList[0]));
  useWatch(['FeedBackReload'], reload);

  // Undefined until an answer has brought a row.
  const [counts] = rows;
  // A dash means that the counts are unknown: the load failed and there is no row. With a row at
  // hand its figures stay, even beside a failure. Without a failure, a missing row or column shows
  // as 0.
  const figure = (field: keyof CountsRow) => (failure && !counts ? '–' : String(counts?.[field] ?? 0));

  return (
    <Screen title="Work Orders - (Acknowledgement)" onRefresh={reload}>
      <View style={[styles.row, styles.titles]}>
        <AppText kind="tile" color="quiet" style={styles.type}>
          Type
        </AppText>
        {[signed, notSigned].map(({ title }) => (
          <AppText key={title} kind="tile" color="quiet" style={[styles.column, styles.title]}>
            {title}
          </AppText>
        ))}
      </View>
      {table.map(({ name, picture, module, cells }) => (
        <Card key={module}>
          <View style={styles.row}>
            <View style={styles.type}>
              <Picture name={picture} size={30} />
              <AppText kind="tile">{`${name}\nMaintanence`}</AppText>
            </View>
            {cells.map(({ title, color, field, value, kind }) => (
              <View key={field} style={styles.column}>
                <CountCell
                  count={figure(field)}
                  color={color}
                  label={`${name}, ${title}`}
                  onPress={() =>
                    openRoute('CAWOLists', { ShowListedWOVal: value, ShowListedWOModule: module, ShowListedWOType: kind, CACountFindList })
                  }
                />
              </View>
            ))}
          </View>
        </Card>
      ))}
      {loading && (
        <View style={styles.loader}>
          <Dots />
        </View>
      )}
      {failure && <LoadFailure message={failure} onRetry={reload} />}
    </Screen>
  );
}

/**
 * Headings and cards share the widths 4 : 3 : 3, so the titles stand over their counts. Of 200
 * points left after the gaps, the type gets 80 and each count 60.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.card },
  titles: { marginHorizontal: margin, paddingHorizontal: space.card, paddingTop: space.pair },
  type: { flex: 4, gap: space.pair },
  column: { flex: 3 },
  title: { textAlign: 'center' },
  loader: { padding: space.sheet },
});
