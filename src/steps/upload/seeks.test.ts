/*
 * Walks whole work orders through the app, for a tenant whose service can be told to fail. Faults
 * are keyed by service path and stay until they are cleared, so a test sets one just before the
 * save it is meant for. The helpers return the messages that the user saw, and the assertions
 * compare these, the entries held on the device and what the service stored or received.
 */
import { dismissMessages, untilIdle } from '@test/badConnection';
import { button } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { allModules, backToFirstPage, modulesWithStandby, standByOnce, startWorkOrder, uploadOnce } from '@test/roads/workOrders';
import { act, screen } from '@testing-library/react-native';

import { capturedEntries } from '@/capture/currentWork/captured';
import { openWork } from '@/capture/currentWork/work';
import { noAnswer } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { resetUserState } from '@/shell/store/logout';

// Each case drives a complete work order through the screens, which needs far more than Jest's
// default of five seconds.
jest.setTimeout(120_000);
const tenant = useTenant();
const serverError = { refuse: 'Internal error', code: 500 };

/** The entries of the current work order. A signature that the service has listed looks different from one just drawn. */
const enteredNow = () => JSON.parse(JSON.stringify(capturedEntries(), (_, value) => value?.AdminImageIDPK ?? value)) as unknown;

test.each(allModules)('%s: an upload that meets server errors can be left, and all entries are back when it is reopened', async (name) => {
  const road = await startWorkOrder(tenant, name);
  await road.fill();
  tenant.faults.set(`FP${road.form}S2/`, serverError);
  // The second try has to fail like the first, and neither may bring up Leave: that offer belongs
  // to the outcome 'alreadyUploaded', not to a server error.
  expect([await uploadOnce(), await uploadOnce(), button('Leave')]).toEqual([['Internal error'], ['Internal error'], null]);

  await backToFirstPage();
  const entered = enteredNow();
  if (name === 'washroom') await press('Back');
  else for (const title of ['Back to standby', 'Leave without standby']) await press(title);
  await screen.findByText(/Your entries stay on this device/);
  await press('Leave');
  // Both page buttons are gone, so the page was left, while the service still has the work order
  // as 'working'.
  expect([button('Back to standby'), button('Next'), road.stored.step]).toEqual([null, null, 'working']);

  // Another work order takes over the current entries. Without this, the final comparison could
  // pass on entries that had simply stayed in place.
  act(() => void openWork({ module: 'execution', key: 'another' }));
  expect(enteredNow()).not.toEqual(entered);
  act(() => openRoute('home'));
  await road.start();
  await untilIdle();
  expect(enteredNow()).toEqual(entered);
});

test.each(allModules)('%s: a signature that was stored before the app was closed is shown again', async (name) => {
  const road = await startWorkOrder(tenant, name);
  await road.fill();
  // Unmounting and resetting the user's state take the place of closing the app, so the signature
  // has to come back through a new sign-in and start.
  screen.unmount();
  act(resetUserState);

  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await road.start();
  await untilIdle();
  const signatures = Object.entries(capturedEntries()).filter(([field]) => field.endsWith('TechSign'));
  // At least one signature field must hold exactly one record: an empty field gives 0, and a
  // signature restored twice gives 2.
  expect(signatures.map(([, records]) => (records as readonly unknown[]).length)).toContain(1);
});

test.each(modulesWithStandby)('%s: an unanswered standby save is not taken for an upload', async (name) => {
  const road = await startWorkOrder(tenant, name);
  tenant.faults.set(`FP${road.form}S1/`, 'silent');
  expect(await standByOnce()).toEqual([noAnswer]);
  // Cleared before filling, so that the standby save is the only one without an answer.
  tenant.faults.clear();
  await road.fill();

  tenant.faults.set(`FP${road.form}S2/`, { refuse: 'Closed' });
  // The refusal must reach the user as a message rather than pass as a finished upload. The
  // preventive module words it differently.
  expect(await uploadOnce()).toEqual([name === 'preventive' ? 'Something went wrong try again' : 'The Record was already uploaded']);
});

test.each(['analysis', 'execution', 'houseKeeping', 'audit'] as const)(
  '%s: no standby is sent for an upload that was stored without an answer',
  async (name) => {
    const road = await startWorkOrder(tenant, name);
    await road.fill();
    tenant.faults.set(`FP${road.form}S1/`, 'answerDropped');
    expect(await uploadOnce()).toEqual([noAnswer]);
    tenant.faults.clear();
    await backToFirstPage();
    await dismissMessages();
    expect(await standByOnce()).toEqual(['This workorder is already saved. Go on to Upload to finish it.']);
    // The message alone would not prove that nothing was sent, so the request log is searched for
    // a standby, marked by 'Later' in p6.
    expect(tenant.requests.filter(({ slots }) => slots.p6 === 'Later')).toEqual([]);
  },
);
