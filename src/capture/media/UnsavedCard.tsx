/*
 * Shows a video or audio note that the service has not accepted yet. While a save runs, the user
 * sees only progress; otherwise the card offers two buttons that call the item's own `discard` and
 * `retry`, so it keeps no state itself.
 */
import { StyleSheet, View } from 'react-native';

import { ink, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Card } from '@/shell/widgets/Card';
import { Dots } from '@/shell/widgets/Dots';
import { Icon } from '@/shell/widgets/Icon';

import type { Unsaved } from './unsavedMedia';

/** Replaces a video or audio card while that recording is being saved or deleted. */
export function ProgressCard({ text }: { text: string }) {
  return (
    <Card>
      <View style={styles.row}>
        <AppText kind="tile" style={styles.text}>
          {text}
        </AppText>
        <Dots label={text} />
      </View>
    </Card>
  );
}

export const NotSavedLine = ({ text }: { text: string }) => (
  <View style={styles.row}>
    <Icon name="alert-circle-outline" color={ink.red} />
    <AppText kind="tile" color="red" style={styles.text}>
      {text}
    </AppText>
  </View>
);

/** A recording that the service does not have yet: its progress, or the choice to retry or drop it. */
export function UnsavedCard({ name, unsaved }: { name: 'video' | 'audio'; unsaved: Unsaved }) {
  // "held" and "failed" both get the buttons below. "saved" doesn't reach this card, since
  // `addUnsaved` sets it only for photos and drops other media once they are accepted.
  if (unsaved.state === 'saving') return <ProgressCard text={`Saving the ${name}`} />;
  return (
    <Card apart>
      <NotSavedLine text={`The ${name} is not saved yet`} />
      <ButtonRow>
        <Button title="Remove" label={`Remove the unsaved ${name}`} kind="refuse" onPress={unsaved.discard} />
        <Button title="Try again" label={`Save the ${name} again`} kind="second" onPress={() => void unsaved.retry()} />
      </ButtonRow>
    </Card>
  );
}

/**
 * Progress and failure rows share one minimum height, so the first row doesn't shrink below it
 * when the state changes.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.card, minHeight: moderatescale(28) },
  text: { flex: 1 },
});
