/*
 * Drives the whole app against a simulated tenant to show that a logout separates one user from
 * the next. The main test holds back an answer, changes the user and then lets the answer through.
 * The others cover text entered while a logout waits, and a queued session end that must not hit a
 * live session.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { readSecret, saveSecret } from '@/platform/secret';
import { pressBackKey } from '@/shell/dialogs/backKey';
import { openDialog } from '@/shell/dialogs/queue';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';

import { endSessionRequest, sendQueuedSessionEnd } from './sessionEnd';

const tenant = useTenant();
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

async function startBreak() {
  act(() => openRoute('Activity'));
  fireEvent.press(await screen.findByRole('switch', { name: 'Lunch Break' }));
  await press('Start');
}

async function changePassword() {
  act(() => openRoute('Profilepage'));
  await press('Change Password');
  type('Enter old password', 'demo');
  type('Enter new password', 'chiller');
  type('Confirm new password', 'chiller');
  await press('Submit');
}

function loadAsset() {
  act(() => cdispatch({ type: 'Scanresult', payload: '7781300102' }));
  act(() => openRoute('SelectedAsset'));
}

beforeEach(() => AsyncStorage.clear());

// Each case names the request to hold, the action that sends it and a probe that is true if the
// late answer left a trace.
test.each([
  {
    what: 'a password change',
    request: 'FPU22S3/',
    start: changePassword,
    // Both users sign in with 'demo', so any other stored copy must come from the first user's
    // change to 'chiller'.
    leftBehind: async () => (await readSecret('Password')) !== 'demo',
  },
  {
    what: 'the start of a break',
    request: 'FP251S1/',
    start: startBreak,
    leftBehind: async () => {
      // Its button must not stay busy either.
      act(() => openRoute('Activity'));
      await screen.findByRole('button', { name: 'Start' });
      return getState().StartActivityData.length > 0;
    },
  },
  {
    what: 'a scanned asset',
    request: 'ASSETDETAILS',
    start: loadAsset,
    leftBehind: () => getState().Scanresult !== '' || getState().Assetdatas.length > 0,
  },
])('the late answer to $what does not reach the next user', async ({ request, start, leftBehind }) => {
  await signIn(tenant, 'ravi');
  await saveSecret('Password', 'demo');
  await openPhone([{ name: 'home' }]);
  await untilIdle();
  // The hold has to be set before the action starts, or the answer could arrive before the logout.
  const release = tenant.hold(request);
  await start();
  // Makes sure that the request is really on its way; otherwise the test would pass without a late
  // answer.
  await waitFor(() => expect(tenant.asked(request)).toHaveLength(1));
  // Leaves the screen that the action opened, as the logout starts from home.
  act(() => void pressBackKey());

  await press('Log out');
  await press('Yes');
  await press('OK');
  type('User Name', 'meera');
  type('Password', 'demo');
  await press('Login');
  await screen.findByText('   MEERA NAIR');
  await dismissMessages();

  // The first user's answer arrives only now, with the second user signed in.
  release();
  await untilIdle();
  expect(await dismissMessages()).toEqual([]);
  expect(isCurrentRoute('home')).toBe(true);
  // Comes last because the probe for the break opens another screen, which would spoil the check
  // for home.
  expect(await leftBehind()).toBe(false);
});

test('a logout that waits for the service warns of what was entered meanwhile', async () => {
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await untilIdle();
  // Empties the token list so that the logout has to wait for the service, on the request held
  // next.
  act(() => cdispatch({ type: 'token', payload: [] }));
  const release = tenant.hold('FPU19S3/');
  await press('Log out');
  // Nothing has been entered yet, so the first question carries no warning.
  expect(openDialog()?.text).toBe('Are you sure you want to log out ?');
  await press('Yes');
  act(() => openRoute('Activity'));
  await screen.findByRole('button', { name: 'Start' });
  // Typed after the user confirmed, so only a second look at unsent entries can find it.
  type('Remarks', 'Back at noon');
  tenant.faults.set('CommonCustomUpdate/', 'silent');
  release();
  await screen.findByText(/The server did not end your session/);
  expect(openDialog()?.text).toMatch(/have not reached the server yet/);
  await press('No');
});

test('a queued end of session is dropped when the service has given the next sign-in the same session', async () => {
  await signIn(tenant, 'ravi');
  // Queues the end of the session that is still in use, as if the service had handed out the same
  // one again.
  await saveSecret('SessionEnd', JSON.stringify(await endSessionRequest()));
  await sendQueuedSessionEnd();
  // One session left shows that it was not ended, and null shows that the queue is empty, so no
  // later attempt can end it.
  expect([tenant.organisation().sessions.size, await readSecret('SessionEnd')]).toEqual([1, null]);
});
