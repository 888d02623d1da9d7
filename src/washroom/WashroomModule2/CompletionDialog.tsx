import { StyleSheet, View } from 'react-native';

import { openRoute } from '@/shell/navigation';
import { ink } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Icon } from '@/shell/widgets/Icon';
import { Panel } from '@/shell/widgets/Panel';

import { convertTimeToNextWo } from '../jobTimes';
import { useNextJob } from '../useNextJob';

const openHome = () => openRoute('home');

export function CompletionDialog() {
  const next = useNextJob();
  const { hour, minute, meridiem } = convertTimeToNextWo(next?.NextJob);
  const outlook = next ? ` Your next job commence at ${hour}:${minute} ${meridiem} at the ${next.BuildingName || 'Location'}.` : '';
  return (
    <Panel title="Great Job!" onBackKey={openHome}>
      <View style={styles.mark}>
        <Icon name="check-circle" size={72} color={ink.green} />
      </View>
      <AppText kind="input">{`Job has been completed Successfully !${outlook}`}</AppText>
      <Button title="OK" onPress={openHome} />
    </Panel>
  );
}

const styles = StyleSheet.create({ mark: { alignItems: 'center' } });
