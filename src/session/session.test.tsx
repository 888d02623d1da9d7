/*
 * Runs startup, sign-in, password change and session removal through the screens, against a test
 * tenant. What a test puts into device storage decides which screen the app starts on, so storage
 * is cleared before each test. The store listing and the entity lookup are mocked, and home is
 * replaced by a stub that shows the user name it was opened with.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { openPhone, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { BackHandler, Linking, Text } from 'react-native';
import { WebView } from 'react-native-webview';

import { storeListing, type StoreListing } from '@/platform/appStore';
import { readSecret, saveSecret } from '@/platform/secret';
import { pressBackKey } from '@/shell/dialogs/backKey';
import { goBack, isCurrentRoute, useParams } from '@/shell/navigation';
import { routeTable } from '@/shell/navigation/routeTable';

import { SessionRemoval } from './SessionRemoval';

jest.mock('@/platform/appStore', () => ({ storeListing: jest.fn() }));

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with "mock".
 */
let mockLookupBase = '';
jest.mock('@/platform/entityLookup', () => ({
  // A getter, so that the address a test assigns later is seen at the time of the lookup.
  get EntityLookupBase() {
    return mockLookupBase;
  },
}));

const Home = () => <Text>{`Home of ${useParams('home')?.usern}`}</Text>;
const routes = routeTable.map((route) => (route.name === 'home' ? { ...route, getComponent: () => Home } : route));
const start = () => openPhone(undefined, routes);

const tenant = useTenant();

beforeEach(async () => {
  await AsyncStorage.clear();
  // No listing means no required update, so startup goes straight on to the first screen.
  jest.mocked(storeListing).mockResolvedValue(null);
});

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('login stores the user, and keeps the password out of plain storage', async () => {
  await AsyncStorage.setItem('userkey', `${tenant.url}north/`);
  await start();
  // The blanks are deliberate: the app's own login drops them, and the sign-in must still succeed.
  fireEvent.changeText(await screen.findByLabelText('User Name'), ' tom asz');
  press('Login');
  expect(await screen.findByText('Password should not be empty')).toBeVisible();
  fireEvent.changeText(screen.getByLabelText('Password'), 'demo');
  press('Login');
  expect(await screen.findByText(/^Home of TOMASZ/)).toBeVisible();
  // The ids are stored as JSON text, so the number 17 becomes '17'. `IsKVDTech` is 'true' because
  // the service returned 1 for it.
  expect(Object.fromEntries(await AsyncStorage.multiGet(await AsyncStorage.getAllKeys()))).toMatchObject({
    Username: 'TOMASZ WOJCIECHOWSKI-BRZECHWA',
    UserID: '17',
    EmployeeID: '1017',
    UserGroupID: '3',
    ProductID: '1',
    IsKVDTech: 'true',
    FAImgMan: '1',
  });
  expect(await readSecret('Password')).toBe('demo');
});

test("another tenant's entity key removes the open break and check-in", async () => {
  mockLookupBase = tenant.url;
  const open = { StartActivityData: '[{"ReturnIDPK":8100}]', InResIDPK: '8101', InResData: '{}' };
  await AsyncStorage.multiSet(Object.entries({ Entitykey: 'north', ...open }));
  const left = [];
  // The first key equals the stored one and must leave the break and check-in alone; the second
  // differs and must remove all three entries.
  for (const key of ['north', 'harbour']) {
    await openPhone([{ name: 'Keypage' }], routes);
    fireEvent.changeText(screen.getByLabelText('Enter your entity key'), key);
    press('Submit');
    // The saved address shows that the key was accepted. The entries are read right after it, so
    // they must be gone by then.
    await waitFor(async () => expect(await AsyncStorage.getItem('userkey')).toContain(key));
    left.push((await AsyncStorage.multiGet(Object.keys(open))).map(([, text]) => text));
    screen.unmount();
  }
  expect(left).toEqual([Object.values(open), [null, null, null]]);
});

test("the tenant's portal signs in by message; other origins and later messages are ignored", async () => {
  const clearedInTime: boolean[] = [];
  jest.spyOn(WebView.prototype, 'injectJavaScript').mockImplementation((script) => {
    // Records true only if the page's storage is cleared while the portal is still the current
    // screen, that is, before home opens.
    clearedInTime.push(script.includes('localStorage.clear()') && isCurrentRoute('WebviewPage'));
  });
  const portal = `${tenant.url}harbour/portal`;
  await AsyncStorage.multiSet([
    ['userkey', `${tenant.url}harbour/`],
    ['WebUrl', portal],
    ['FAImgMan', '1'],
  ]);
  await start();
  const pane = await screen.findByLabelText('Sign in');
  const post = (data: string, url = portal) => act(async () => void fireEvent(pane, 'message', { nativeEvent: { url, data } }));
  const ticket = async () => {
    const body = JSON.stringify({ login: 'ines', password: 'demo' });
    const answer = await fetch(`${portal}/ticket`, { method: 'POST', body, headers: { 'content-type': 'application/json' } });
    return ((await answer.json()) as { ticket: string }).ticket;
  };

  // The ticket is valid, so only the foreign origin can be the reason that nothing happens.
  await post(await ticket(), 'https://elsewhere.example.com/harbour/portal');
  await post('an old ticket');
  expect(await screen.findByText('Your sign-in has expired. Please sign in again')).toBeVisible();
  // A refused sign-in returns before `onAccepted`, so the portal's storage has not been touched
  // yet.
  expect(clearedInTime).toEqual([]);
  await post(await ticket());
  expect(await screen.findByText('Home of INES DUARTE')).toBeVisible();
  expect(clearedInTime).toEqual([true]);
  // The portal does not return the audit photo rule, so the value stored beforehand must survive.
  expect(await AsyncStorage.getItem('FAImgMan')).toBe('1');
  await post(await ticket());
  // Two requests: the old ticket and the accepted one. The message from elsewhere and the one
  // after sign-in sent none.
  expect(tenant.asked('FPU20S3/')).toHaveLength(2);
});

test('the password on the screen is the one that a slow change saves', async () => {
  await signIn(tenant, 'ravi');
  await saveSecret('Password', 'demo');
  await openPhone([{ name: 'Profilepage' }]);
  press('Change Password');
  const typeNew = (password: string) => {
    for (const label of ['Enter new password', 'Confirm new password']) fireEvent.changeText(screen.getByLabelText(label), password);
  };
  fireEvent.changeText(screen.getByLabelText('Enter old password'), 'demo');
  typeNew('chiller');
  const release = tenant.hold('FPU22S3/');
  press('Submit');
  await waitFor(() => expect(tenant.asked('FPU22S3/')).toHaveLength(1));
  // Types again while the change is still waiting for its answer. The field may take the new text
  // or ignore it; the test only demands that the saved password equals the one shown.
  typeNew('condenser');
  const shown: unknown = screen.getByLabelText('Enter new password').props.value;
  release();
  await screen.findByText('Password Changed Successfully');
  expect(await readSecret('Password')).toBe(shown);
});

test('navigating back to the splash screen redirects again', async () => {
  await start();
  expect(await screen.findByLabelText('Enter your entity key')).toBeVisible();
  // With a tenant but no user stored, the same splash screen must now lead to the login instead of
  // the entity key.
  await AsyncStorage.setItem('userkey', `${tenant.url}north/`);
  act(goBack);
  expect(await screen.findByLabelText('User Name')).toBeVisible();
});

test('the back key leaves the sign-in on its second press within three seconds', async () => {
  const exit = jest.spyOn(BackHandler, 'exitApp');
  const now = jest.spyOn(performance, 'now');
  await openPhone([{ name: 'login' }], routes);
  const pressAt = (time: number) => {
    now.mockReturnValue(time);
    act(() => void pressBackKey());
  };
  pressAt(10_000);
  expect(screen.getByText('Press back again to exit App')).toBeVisible();
  // 3001 ms after the first press is too late, so this press counts as a first one again. The next
  // comes 2999 ms after it and exits.
  pressAt(13_001);
  expect(exit).not.toHaveBeenCalled();
  pressAt(16_000);
  expect(exit).toHaveBeenCalledTimes(1);
  now.mockRestore();
});

test('a session left open elsewhere can be removed', async () => {
  await signIn(tenant, 'ravi');
  const session = String(await AsyncStorage.getItem('SessionID'));
  const closed = jest.fn();
  const Dialog = () => <SessionRemoval session={session} onClose={closed} />;
  await openPhone([{ name: 'login' }], [{ name: 'login', getComponent: () => Dialog }]);
  press('Remove');
  expect(await screen.findByText('Session removed successfully')).toBeVisible();
  expect(closed).toHaveBeenCalled();
  // The session is already gone, so the tenant refuses the second removal and the dialog must
  // report a failure.
  press('Remove');
  expect(await screen.findByText('Something went wrong try again')).toBeVisible();
});

test('a newer store version blocks the app, also when the store responds after startup', async () => {
  await AsyncStorage.setItem('userkey', `${tenant.url}north/`);
  // These three stay real so that promises and requests can still complete while the timers stand
  // still.
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] });
  try {
    let answer = (_listing: StoreListing) => {};
    // The promise stays open until the test calls `answer`, which plays a store that is slow to
    // respond.
    jest.mocked(storeListing).mockReturnValue(new Promise((resolve) => (answer = resolve)));
    await start();
    expect(screen.queryByLabelText('User Name')).toBeNull();
    // Passes the time limit for the store, after which the app starts without its response.
    await act(() => jest.advanceTimersByTimeAsync(8000));
    expect(screen.getByLabelText('User Name')).toBeVisible();
    await act(async () => answer({ version: '1.68', page: 'https://store.example.com/app' }));
    expect(screen.getByText('App Update Required')).toBeVisible();

    const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
    const exit = jest.spyOn(BackHandler, 'exitApp');
    press('Update App');
    // The app waits a second between opening the store page and exiting.
    await act(() => jest.advanceTimersByTimeAsync(1000));
    expect(open).toHaveBeenCalledWith('https://store.example.com/app');
    expect(exit).toHaveBeenCalled();
  } finally {
    jest.useRealTimers();
  }
});
