import { StyleSheet } from 'react-native';
import { Portal } from 'react-native-paper';

import { AppText } from '../../shell/widgets/AppText';
import { Dots } from '../../shell/widgets/Dots';
import { Panel } from '../../shell/widgets/Panel';

export function LoadingPanel() {
  return (
    <Portal>
      <Panel label="Please wait">
        <AppText kind="title" style={styles.text}>
          Downloading your Work Orders !
        </AppText>
        <Dots />
      </Panel>
    </Portal>
  );
}

const styles = StyleSheet.create({ text: { textAlign: 'center' } });
