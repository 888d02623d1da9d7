/*
 * Draws a single card for one site from the fixed sample content. Pressing it opens the sample
 * details route of the given kind, whose card in turn leads to the real list. The kind decides
 * only that route; the title, the texts and the count 0/2 are the same for each kind.
 */
import { StyleSheet, View } from 'react-native';

import { openRoute } from '@/shell/navigation';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Screen } from '@/shell/widgets/Screen';

import type { InspectionKind } from '../kind';
import { sample } from './sample';

/** A mock-up of work orders by site, with fixed content. No screen opens it. */
export const SampleWOList = ({ kind }: { kind: InspectionKind }) => (
  <Screen title="Location(site) Wise Workorder(s)">
    <Card label={`${sample.site}, ${sample.ContractName}`} onPress={() => openRoute(kind.routes.sampleDetails)}>
      <View style={styles.row}>
        <View style={styles.site}>
          <AppText kind="label">{sample.site}</AppText>
          <AppText kind="label" color="blue">
            {'Contract : '}
            <AppText kind="label" color="red">
              {sample.ContractName}
            </AppText>
          </AppText>
        </View>
        <AppText kind="strong">0/2</AppText>
      </View>
    </Card>
  </Screen>
);

/**
 * The site column takes the width that is left, which pushes the count to the right edge and makes
 * long names wrap instead of displacing it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.card },
  site: { flex: 1, gap: space.pair },
});
