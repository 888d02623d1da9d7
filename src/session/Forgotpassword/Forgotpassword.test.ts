/*
 * Drives the forgotten-password screen against a test tenant and makes CheckOTP/ fail in different
 * ways. The order of the steps matters: each field appears only once the step before it has gone
 * through, and a fault has to be set before the button that meets it is pressed.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { enter } from '@test/controls';
import { openPhone, press, useTenant } from '@test/phone';
import { screen } from '@testing-library/react-native';

const tenant = useTenant();

test('an error page is neither a right code nor a refused password', async () => {
  await AsyncStorage.setItem('userkey', `${tenant.url}north/`);
  await openPhone([{ name: 'login' }, { name: 'forgotpassword' }]);
  // Presses a button, waits until the app is idle and returns the dismissed messages joined by
  // commas, so a toBe on the result also fails when an additional message appears.
  const submit = async (button: string) => {
    await press(button);
    await untilIdle();
    return (await dismissMessages()).join();
  };
  enter('Enter your Email', 'meera@northgate.example.com');
  await submit('Verify');
  // The code is taken from the tenant's mails, as the first run of digits set in bold.
  const mails = await (await fetch(`${tenant.url}north/mails`)).text();
  enter('Enter your OTP', /<b>(\d+)<\/b>/.exec(mails)![1]!);

  tenant.faults.set('CheckOTP/', { errorPage: 502 });
  expect(await submit('Verify OTP')).toBe('The server answered with error 502.');
  // With a message, the answer to a right code can have any status code.
  tenant.faults.set('CheckOTP/', { refuse: 'No password', code: 500 });
  expect(await submit('Verify OTP')).toBe('Please enter the News Password.');

  enter('Enter new password', 'lantern7');
  enter('Confirm new password', 'lantern7');
  // After an error page the outcome of the reset is open, so the message has to say so and the
  // password fields have to stay for another try.
  tenant.faults.set('CheckOTP/', { errorPage: 502, stored: true });
  expect(await submit('Reset password')).toMatch(/error 502.*may have been reset/);
  expect(screen.getByLabelText('Enter new password')).toBeVisible();
});
