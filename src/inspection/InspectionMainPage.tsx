/*
 * Shows a card for each of the two inspection kinds with its closed and total counts, and opens
 * that kind's list on a tap. Both counts are requested together but held separately, so one can
 * fail while the other is shown. The automatic load stays quiet about failures, leaving them to
 * the card's text; a refresh by the user reports them in a toast.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { toastFailure } from '@/shell/dialogs';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import { openRoute } from '@/shell/navigation';
import { RefreshSessionToken } from '@/shell/service/token';
import { useWatch } from '@/shell/store';
import { ink, radius, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Chip } from '@/shell/widgets/Badge';
import { Card } from '@/shell/widgets/Card';
import { Picture } from '@/shell/widgets/Picture';
import { Screen } from '@/shell/widgets/Screen';

import type { InspectionKind } from './kind';
import { logSheet } from './logSheet/logSheet';
import { operationStatus } from './operationStatus/operationStatus';
import { loadCounts, type CountRow } from './requests';

/** The two kinds of inspection, each with the technician's closed and total count. */
export function InspectionMainPage() {
  const logSheets = useCounts(logSheet);
  const statuses = useCounts(operationStatus);

  // The token refresh is not awaited, so it does not hold up the counts. The two answers are
  // returned for the caller to inspect.
  const load = () => {
    void RefreshSessionToken();
    return Promise.all([logSheets.load(), statuses.load()]);
  };
  const refresh = async () => {
    // Takes the first failure only, so two failed requests still give a single toast.
    const failed = (await load()).find(({ ok }) => !ok);
    if (failed) toastFailure(failed);
  };
  // Tied to CCMComplaintReload, so the counts are fetched again when other parts of the app signal
  // a change through that field.
  useWatch(['CCMComplaintReload'], load);

  return (
    <Screen title="Inspection" onRefresh={refresh}>
      <KindCard kind={logSheet} counts={logSheets.text} />
      <KindCard kind={operationStatus} counts={statuses.text} />
    </Screen>
  );
}

function useCounts(kind: InspectionKind) {
  const [counts, setCounts] = useState<CountRow | 'failed'>();
  const startRequest = useLatestRequest();
  const load = async () => {
    const isLatest = startRequest();
    const answer = await loadCounts(kind);
    // A failure keeps counts that are already known and becomes 'failed' only when there are none.
    // A successful answer without rows is stored as an empty row, which reads as zero. Answers
    // overtaken by a newer request change nothing, though they are still returned.
    if (isLatest()) setCounts((known) => (answer.ok ? (answer.rows[0] ?? {}) : (known ?? 'failed')));
    return answer;
  };
  // TechClosed 3 and TechAllINS 9 give "3 / 9". A missing or null count becomes 0, so the text is
  // "0 / 0" before the first answer as well.
  return { load, text: counts === 'failed' ? '– / –' : `${counts?.TechClosed || 0} / ${counts?.TechAllINS || 0}` };
}

/**
 * The label puts name and counts into one text for the whole card, for example "Log Sheet, closed
 * of all: 3 / 9".
 */
const KindCard = ({ kind: { name, picture, routes }, counts }: { kind: InspectionKind; counts: string }) => (
  <Card label={`${name}, closed of all: ${counts}`} onPress={() => openRoute(routes.list)}>
    <View style={styles.row}>
      <View style={styles.picture}>
        <Picture name={picture} size={36} />
      </View>
      <AppText kind="strong" style={styles.name}>
        {name}
      </AppText>
      <View>
        <Chip text={counts} color="red" />
      </View>
    </View>
  </Card>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.card },
  picture: { padding: space.part, borderRadius: radius.card, backgroundColor: ink.blue },
  name: { flex: 1 },
});
