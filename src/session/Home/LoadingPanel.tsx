import { StyleSheet } from 'react-native';

import { AppText } from '@/shell/widgets/AppText';
import { Dots } from '@/shell/widgets/Dots';
import { Panel } from '@/shell/widgets/Panel';

export function LoadingPanel() {
  return (
    <Panel label="Please wait">
      <AppText kind="title" style={styles.text}>
        Downloading your Work Orders !
      </AppText>
      <Dots />
    </Panel>
  );
}

const styles = StyleSheet.create({ text: { textAlign: 'center' } });
