/*
 * Leads a user from an email address through the emailed code to a new password. `step` selects
 * the fields, the button and its handler; each handler checks the input first and then sends its
 * request inside `run`, which keeps the screen busy meanwhile. An unclear answer keeps the user
 * and the entries here, while a definite refusal ends at the login page. Address and code stay in
 * state because later requests send them again.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { wait } from '@/platform/wait';
import { alert, failureText, refuse, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { isEmail } from '@/shell/isEmail';
import { goBack, openRoute } from '@/shell/navigation';
import { isInconclusive, type Answer } from '@/shell/service';
import { space, textTarget } from '@/shell/theme/look';
import { ActionBar } from '@/shell/widgets/ActionBar';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Card } from '@/shell/widgets/Card';
import { Dots } from '@/shell/widgets/Dots';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { Screen } from '@/shell/widgets/Screen';

import { NewPasswordFields } from '../NewPasswordFields';
import { checkCode, isWrongCode, sendCode } from './requests';
import { newPasswordError } from './rules';
import { StepsRow } from './StepsRow';

const steps = ['Verify Email', 'Verify OTP', 'Reset password'] as const;
/**
 * Shared limit of the email, code and password fields, in characters.
 */
const longest = 250;

const mayBeReset = 'The password may have been reset. If the next try is refused, sign in with the new one.';
const toLogin = () => openRoute('login');

/** Resets a forgotten password with an emailed code. */
export function Forgotpassword() {
  const { isFocused } = useNavigation();
  const [step, setStep] = useState<0 | 1 | 2>(0);
  const [address, setAddress] = useState('');
  const [code, setCode] = useState('');
  const [typed, setTyped] = useState({ next: '', again: '' });
  const [busy, run] = useBusy();

  // The response may arrive after the user has left.
  const leave = () => {
    // isFocused is asked when the answer is in, not during render, so a late answer does not pull
    // a user who has moved on to the login page.
    if (isFocused()) toLogin();
  };

  /** Returns to the failed step and keeps the entries. */
  const stayOn = (failed: typeof step, answer: Answer<unknown>) => {
    // The handlers of the first two steps have already moved ahead when their answer arrives, so a
    // failed check of the code has to go back from 2 to 1.
    setStep(failed);
    toastFailure(answer);
  };

  const VerifyEmail = async () => {
    if (address === '') return void refuse(['email', 'Please Enter your mail to verify.'], alert);
    if (!isEmail(address)) return void refuse(['email', 'Please enter valid email id.'], alert);
    await run(async () => {
      // Moves ahead before the request, so the indicator already shows the next step while the
      // dots replace the fields. Each failing path below therefore has to call stayOn or leave.
      setStep(1);
      const answer = await sendCode(address);
      if (answer.ok) return void alert('OTP sent successfully to your email.');
      // Only a clear answer with code 400 is blamed on the address; String() lets 400 and '400'
      // match alike. Any other failure returns to the email field.
      if (isInconclusive(answer) || String(answer.code) !== '400') return stayOn(0, answer);
      void alert('Check your email ID and Try Again.');
      leave();
    });
  };

  const VerifyOTP = async () => {
    if (code === '') return void refuse(['code', 'Please enter the otp code.'], alert);
    await run(async () => {
      setStep(2);
      const answer = await checkCode(code, address);
      // Only the message tells a right code from a wrong one: the status code can be any.
      if (answer.code === undefined || (isInconclusive(answer) && answer.message === '')) return stayOn(1, answer);
      // Whatever is not the wrong-code message counts as a right code here, even with status 500:
      // in the test the refusal 'No password' opens the password step.
      if (!isWrongCode(answer)) return void alert('Please enter the News Password.');
      // This alert is not awaited, so leaving does not wait until the user has closed it.
      // ResetPassword, in contrast, leaves only after its alert.
      void alert('Invalid OTP.');
      leave();
    });
  };

  const ResetPassword = async () => {
    // A fault in the entries ends here before anything is sent; newPasswordError gives undefined
    // when there is none.
    if (refuse(newPasswordError(typed.next, typed.again), alert)) return;
    await run(async () => {
      // The code is sent a second time, now with the password, since the same request both checks
      // the code and sets the password.
      const answer = await checkCode(code, address, typed.next);
      // Without a clear answer the service may or may not have stored the password. The user
      // therefore stays on the fields and is told about both outcomes.
      if (answer.code === undefined || isInconclusive(answer)) return void alert(failureText(answer), mayBeReset);
      // Both conditions are needed, because a wrong code shows only in the message and ok alone
      // would not rule it out.
      const reset = answer.ok && !isWrongCode(answer);
      await wait(800);
      // An empty error would leave a line break at the end of the text, which trim removes.
      const result = reset ? 'The password has been Reset successfully' : `The password is not Reset\n${answer.error}`.trim();
      void alert('Alert', result).then(leave);
    });
  };

  // Indexed by `step`, whose type allows only 0, 1 and 2, so button title and handler belong
  // together. The order has to match `steps`.
  const [title, next] = (
    [
      ['Verify', VerifyEmail],
      ['Verify OTP', VerifyOTP],
      ['Reset password', ResetPassword],
    ] as const
  )[step];

  // The header's arrow leads to the login page, the device's back key to the previous page. The
  // button for the previous step picks 1 or 0 explicitly, because step - 1 would have the type
  // number, which setStep does not accept.
  return (
    <Screen
      title="Forgot Password"
      onBack={toLogin}
      onBackKey={goBack}
      footer={
        <ActionBar>
          {step > 0 && (
            <Button
              title=""
              label="Previous step"
              icon={{ name: 'chevron-left' }}
              kind="neutral"
              disabled={busy}
              onPress={() => setStep(step === 2 ? 1 : 0)}
            />
          )}
          <Button title={title} disabled={busy} onPress={next} />
        </ActionBar>
      }
    >
      <StepsRow steps={steps} active={step} />
      <Card apart>
        {busy ? (
          <View style={styles.waiting}>
            <Dots />
            <AppText color="quiet">Please wait while processing your request</AppText>
          </View>
        ) : (
          <>
            {step === 0 && (
              <Mytextinput
                name="email"
                title="Enter your Email"
                value={address}
                onChangeText={setAddress}
                maxLength={longest}
                keyboardType="email-address"
                autoCapitalize="none"
                autoCorrect={false}
                autoComplete="email"
                isWork={false}
              />
            )}
            {step === 1 && (
              <Mytextinput
                name="code"
                title="Enter your OTP"
                value={code}
                onChangeText={setCode}
                maxLength={longest}
                autoCapitalize="none"
                autoCorrect={false}
                autoComplete="one-time-code"
                isWork={false}
              />
            )}
            {step === 2 && <NewPasswordFields typed={typed} onType={(part) => setTyped({ ...typed, ...part })} maxLength={longest} />}
            <View style={styles.remembered}>
              <AppText>Remember password ? Click here to</AppText>
              <Pressable role="link" style={textTarget} onPress={toLogin}>
                <AppText kind="tile" color="blue" style={styles.link}>
                  login page
                </AppText>
              </Pressable>
            </View>
          </>
        )}
      </Card>
    </Screen>
  );
}

const styles = StyleSheet.create({
  waiting: { alignItems: 'center', gap: space.card, paddingVertical: space.dialog },
  remembered: { flexDirection: 'row', flexWrap: 'wrap', gap: space.pair },
  link: { fontWeight: '700' },
});
