/*
 * Shows the user's name and, on demand, a form that changes the password. The typed text lives
 * here and is merged from the parts that the fields report. A submit checks it against the stored
 * copy first, and only then sends it, so most typing errors cost no request.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { readStored } from '@/platform/storage';
import { alert, failureText, refuse } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { goBack, openRoute } from '@/shell/navigation';
import { isInconclusive } from '@/shell/service';
import { useFields } from '@/shell/store';
import { line, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Card } from '@/shell/widgets/Card';
import { Footerview } from '@/shell/widgets/Footerview';
import { PasswordField } from '@/shell/widgets/PasswordField';
import { Screen } from '@/shell/widgets/Screen';

import { NewPasswordFields } from '../NewPasswordFields';
import { passwordChangeError, changePassword, readCopy } from './passwordChange';

/**
 * Shown when no clear answer came back. The service may have accepted the change while the stored
 * copy still holds the old password, so the old one would pass the check here and yet be refused
 * there.
 */
const mayBeChanged = 'The password may have been changed. If the next try is refused, log out and sign in with the new one.';
/**
 * Serves both as the first state and as the reset after a success.
 */
const untouched = { old: '', next: '', again: '' };

/** The user's profile and the password change form. */
export function Profilepage() {
  const { UserName } = useFields('UserName');
  const [shown, setShown] = useState(false);
  const [typed, setTyped] = useState(untouched);
  const [busy, run] = useBusy('password change');

  const ChangePassword = async () => {
    // A stored 'WebUrl' marks a tenant with a web portal, for which blanks in the new password are
    // allowed.
    const fault = passwordChangeError(typed, await readCopy(), (await readStored('WebUrl')) !== null);
    if (refuse(fault)) return;
    const answer = await changePassword(typed);
    // Must come before the test of ok, which would report an unclear outcome as a plain failure.
    if (isInconclusive(answer)) return void alert(failureText(answer), mayBeChanged);
    if (!answer.ok) return void alert('Something went worng try again', answer.error);
    // Reached only on success. After a failure the form stays open with its text, ready for
    // another try.
    setShown(false);
    setTyped(untouched);
    void alert('Password Changed Successfully');
  };

  return (
    <Screen
      title="Profile Page"
      onBack={goBack}
      onBackKey={() => openRoute('home', { usern: UserName })}
      footer={<Footerview title="profilepage" />}
    >
      <Card>
        <AppText kind="label" color="quiet">
          Profile
        </AppText>
        <AppText kind="title">{UserName}</AppText>
        <View style={styles.divider} />
        <Button title="Change Password" kind={shown ? 'neutral' : 'primary'} onPress={() => setShown(!shown)} />
      </Card>
      {shown && (
        <Card apart>
          <PasswordField
            name="old"
            title="Enter old password"
            value={typed.old}
            onChangeText={(old) => setTyped({ ...typed, old })}
            editable={!busy}
          />
          <NewPasswordFields typed={typed} onType={(part) => setTyped({ ...typed, ...part })} editable={!busy} />
          <Button title="Submit" busy={busy} onPress={() => run(ChangePassword)} />
        </Card>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: line.edge, marginVertical: space.card },
});
