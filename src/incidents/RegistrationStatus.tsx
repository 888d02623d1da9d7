/*
 * Turns the progress of the registration into what the user sees: a notice while something remains
 * to be sent, a success panel at the end, and otherwise nothing. Both pages of the form show it,
 * each with its own wording for the buttons.
 */
import { useIsFocused } from '@react-navigation/native';

import { openRoute } from '@/shell/navigation';
import { Button } from '@/shell/widgets/Button';
import { NoticeBand } from '@/shell/widgets/NoticeBand';
import { SuccessPanel } from '@/shell/widgets/SuccessPanel';

import { registeredText, useProgress, type Progress } from './registration';

/**
 * A phase names what was saved last, so each title tells what is still open: after 'photos' only
 * the signature is left. Draft and registered have no title, as nothing is half done in them.
 */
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
  // Both pages can be mounted at once, and without the focus check each would open its own success
  // panel.
  if (progress.phase !== 'registered' || !isFocused) return null;
  return (
    <SuccessPanel title={registeredText}>
      <Button title="ok" kind="accept" onPress={() => openRoute('IncidentListItem')} />
    </SuccessPanel>
  );
}
