import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { openRoute } from '@/shell/navigation';
import { ink } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Icon } from '@/shell/widgets/Icon';
import { NoticeBand } from '@/shell/widgets/NoticeBand';
import { Panel } from '@/shell/widgets/Panel';

import { registeredText, useProgress, type Progress } from './registration';

const unfinishedTitles: Partial<Record<Progress['phase'], string>> = {
  unconfirmed: 'The incident may have been saved',
  incident: 'The incident is saved, but not its pictures',
  photos: 'The incident is saved, but not its signature',
};

/** Describes a registration that stopped halfway. */
export const unfinishedTitle = ({ busy, phase }: Progress): string | undefined => (busy ? undefined : unfinishedTitles[phase]);

/** The success dialog, or a notice that says how to finish. `action` names the buttons to tap. */
export function RegistrationStatus({ action }: { action: string }) {
  const progress = useProgress();
  const isFocused = useIsFocused();
  const unfinished = unfinishedTitle(progress);
  if (unfinished) return <NoticeBand text={`${unfinished}. Tap ${action} to finish.`} />;
  if (progress.phase !== 'registered' || !isFocused) return null;
  return (
    <Panel label={registeredText}>
      <AppText kind="title" role="heading" style={styles.message}>
        {registeredText}
      </AppText>
      <View style={styles.picture}>
        <Icon name="check-circle-outline" size={72} color={ink.green} />
      </View>
      <Button title="ok" kind="accept" onPress={() => openRoute('IncidentListItem')} />
    </Panel>
  );
}

const styles = StyleSheet.create({
  message: { textAlign: 'center' },
  picture: { alignItems: 'center' },
});
