/*
 * Displays an existing signature, with its title as the accessible label, and adds a red note and
 * a retry button while its save is marked as failed. It keeps no state: the caller chooses the
 * picture and passes the save along.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';

import { line, radius, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { TextButton } from '@/shell/widgets/TextButton';

import type { Unsaved } from '../media/unsavedMedia';

/**
 * `unsaved` is undefined when no save is outstanding, and then only the picture appears. While a
 * save is still running there is no retry button either.
 */
type Props = { title: string; image: string; unsaved: Unsaved | undefined };

/** An existing signature, and a way to retry its save when that has failed. */
export const SignatureImage = ({ title, image, unsaved }: Props) => (
  <>
    <Image source={{ uri: image }} contentFit="contain" accessible accessibilityLabel={title} style={styles.picture} />
    {unsaved?.state === 'failed' && (
      <View style={styles.row}>
        <AppText kind="label" color="red">
          Not saved yet
        </AppText>
        <TextButton text="Try again" label={`Save ${title.replace('*', '').trim()} again`} onPress={() => void unsaved.retry()} />
      </View>
    )}
  </>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  picture: {
    height: moderatescale(110),
    borderWidth: 1,
    borderColor: line.edge,
    borderRadius: radius.card,
    backgroundColor: surface.card,
  },
});
