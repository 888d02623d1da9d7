import { StyleSheet, View } from 'react-native';

import { ink, radius, space, tint } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Dots } from '@/shell/widgets/Dots';

type Props = {
  /** Why the last code was rejected; empty once the message has expired. */
  refusal: string;
  /** True while the service validates a code. */
  waiting: boolean;
  hasCamera: boolean;
};

/** The status message above the camera. */
export function ScanStatus({ refusal, waiting, hasCamera }: Props) {
  const text = refusal || (hasCamera ? 'Scanning your code ...' : '');
  return (
    <View style={styles.place}>
      {waiting ? (
        <Dots label="Checking the code" />
      ) : (
        text !== '' && (
          <View role="status" style={[styles.strip, refusal !== '' && styles.refused]}>
            <AppText kind="strong" color={refusal === '' ? 'text' : 'red'} style={styles.text}>
              {text}
            </AppText>
          </View>
        )
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Room for three lines, so that a long message doesn't move the camera.
  place: { height: moderatescale(80), width: '90%', alignSelf: 'center', justifyContent: 'center', alignItems: 'center' },
  strip: {
    paddingVertical: space.part,
    paddingHorizontal: space.sheet,
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: ink.green,
    backgroundColor: tint.green,
  },
  refused: { borderColor: ink.blue, backgroundColor: tint.red },
  text: { textAlign: 'center' },
});
