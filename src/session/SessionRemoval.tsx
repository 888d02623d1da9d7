/*
 * Asks for consent in a panel, has the given session removed and reports the outcome in a toast.
 * It doesn't sign in afterwards; that is left to whoever opened it.
 */
import { showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Panel } from '@/shell/widgets/Panel';

import { removeSession } from './requests';

type Props = { session: string; onClose(): void };

/** Ends the user's session on another device, so that this one can sign in. */
export function SessionRemoval({ session, onClose }: Props) {
  const [busy, run] = useBusy();

  const RemoveUserSession = () =>
    run(async () => {
      // Only ok is read, so a refusal and a missing answer give the same message.
      const { ok } = await removeSession(session);
      // Closes after a failure too, so another try means opening the panel again.
      onClose();
      showToast(ok ? 'Session removed successfully' : 'Something went wrong try again');
    });

  return (
    <Panel title="User already logged in," onBackKey={onClose}>
      <AppText kind="input">If you want to continue please remove the existing session here.</AppText>
      <ButtonRow>
        <Button title="Cancel" kind="neutral" disabled={busy} onPress={onClose} />
        <Button title="Remove" kind="accept" busy={busy} onPress={RemoveUserSession} />
      </ButtonRow>
    </Panel>
  );
}
