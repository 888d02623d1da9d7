import { StyleSheet, View } from 'react-native';

import { openRoute } from '@/shell/navigation';
import { cdispatch, useWatch } from '@/shell/store';
import { ink, line as lineColors, radius, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Screen } from '@/shell/widgets/Screen';
import { CheckpointCard } from '@/steps/checklist/CheckpointCard';
import { CheckpointList } from '@/steps/checklist/CheckpointList';
import { DONE, NOT_DONE } from '@/steps/checklist/line';
import { ProgressCard } from '@/steps/checklist/ProgressCard';

import { useCheckpoints } from './BDMCheckpoints/useCheckpoints';

/** What was recorded for the check points of a breakdown's analysis. Read-only. */
export function BDMEXECheckpoints() {
  const { checklist, load } = useCheckpoints();
  useWatch([], () => cdispatch({ type: 'checklistimage', payload: [] }));

  return (
    <Screen title="CheckPoints" scrolls={false} onBack={() => openRoute('BdmAnalysisdetails', { stage: 'exeopen' })}>
      <CheckpointList
        checklist={checklist}
        load={load}
        header={load.failure === undefined && <ProgressCard checklist={checklist} />}
        renderLine={(line) => (
          <CheckpointCard line={line}>
            <View style={styles.markers}>
              <Marker title="Done" of={line.name} color="green" isSet={line.status === DONE} />
              <Marker title="Not Done" of={line.name} color="red" isSet={line.status === NOT_DONE} />
            </View>
          </CheckpointCard>
        )}
      />
    </Screen>
  );
}

/** Not a control, so a screen reader announces only the marker that is set. */
const Marker = ({ title, of, color, isSet }: { title: string; of: string; color: 'green' | 'red'; isSet: boolean }) => (
  <View
    accessible
    role="img"
    accessibilityLabel={`${title}: ${of}`}
    aria-hidden={!isSet}
    style={[styles.marker, isSet && { backgroundColor: ink[color], borderColor: ink[color] }]}
  >
    <AppText kind="label" color={isSet ? 'white' : color}>
      {title}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  markers: { flexDirection: 'row', gap: space.part },
  marker: {
    paddingVertical: space.pair,
    paddingHorizontal: space.sheet,
    borderRadius: radius.pill,
    borderWidth: 1,
    borderColor: lineColors.button,
  },
});
