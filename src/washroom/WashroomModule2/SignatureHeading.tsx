/*
 * Draws the title row above a signature, with Clear beside it and a Save whose form depends on
 * onSave. The pad passes onSave; the card with a saved picture does not, as nothing is left to
 * save there.
 */
import { StyleSheet, View } from 'react-native';

import { space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Dots } from '@/shell/widgets/Dots';
import { TextButton } from '@/shell/widgets/TextButton';

type Props = {
  /**
   * Only adds the dots: the buttons can still be pressed while this is true.
   */
  busy?: boolean;
  onClear(): void;
  /** Without it "Save" is only a label. */
  onSave?(): void;
};

export const SignatureHeading = ({ busy = false, onClear, onSave }: Props) => (
  <View style={styles.row}>
    <AppText kind="strong" style={styles.title}>
      Signature
    </AppText>
    {busy && <Dots />}
    <TextButton text=" Clear" label="Clear" color="red" onPress={onClear} />
    {onSave ? (
      <TextButton text=" Save" label="Save" onPress={onSave} />
    ) : (
      <AppText kind="tile" color="quiet" style={styles.label}>
        {' Save'}
      </AppText>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.sheet },
  title: { flex: 1 },
  label: { minWidth: moderatescale(44), textAlign: 'right' },
});
