/*
 * Draws a barcode page without a scanner: a fixed text stands where the code would be, SCAN only
 * shows an alert, and OK/CANCEL goes back without handing over a value.
 */
import { StyleSheet, View } from 'react-native';

import { alert } from '@/shell/dialogs';
import { goBack } from '@/shell/navigation';
import { margin } from '@/shell/theme/look';
import { verticalscale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Card } from '@/shell/widgets/Card';
import { Screen } from '@/shell/widgets/Screen';

/** A mock-up of a barcode page. Inspections use the shared scanner, so no screen opens it. */
export const SampleBarcode = ({ title }: { title: string }) => (
  <Screen title={title}>
    <Card>
      <View style={styles.code}>
        <AppText kind="input">Scanned Barcode Number</AppText>
      </View>
    </Card>
    <View style={styles.buttons}>
      <ButtonRow>
        <Button title="SCAN" onPress={() => void alert('NO SCAN')} />
        <Button title="OK/CANCEL" kind="second" onPress={goBack} />
      </ButtonRow>
    </View>
  </Screen>
);

/**
 * The height is scaled once, when the module loads, and centring keeps the text in the middle of
 * it whatever the scale.
 */
const styles = StyleSheet.create({
  code: { height: verticalscale(126), alignItems: 'center', justifyContent: 'center' },
  buttons: { marginHorizontal: margin },
});
