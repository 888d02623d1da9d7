import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { App } from '@/shell/App';
import type { ScreensProps } from '@/shell/navigation/Screens';
import { cdispatch } from '@/shell/store';
import { initialState } from '@/shell/store/initialState';
import { isWritable } from '@/shell/store/reducer';
import { Screen } from '@/shell/widgets/Screen';

import { startTenant } from '../tenant/service';
import { storedSession } from './storedSession';

// A busy machine takes its time to load a screen.
configure({ asyncUtilTimeout: 10_000 });

export type Tenant = Awaited<ReturnType<typeof startTenant>>;

/** A sample tenant of the test's own, closed after it. A request that the service doesn't know fails the test. */
export function useTenant() {
  const running = {} as Tenant;
  beforeEach(async () => {
    Object.assign(running, await startTenant());
  });
  afterEach(async () => {
    await running.close();
    expect(running.badRequests).toEqual([]);
  });
  return running;
}

/** Stores on the device what a sign-in leaves there. */
export const signIn = (tenant: Tenant, login?: string, key?: string) =>
  AsyncStorage.multiSet(storedSession(tenant.organisation(key), tenant.url, login));

/** The whole app with the given screens open, the last one on top. Everything starts from its first values. */
export async function openPhone(start?: ScreensProps['start'], routes?: ScreensProps['routes']) {
  for (const type of Object.keys(initialState).filter(isWritable)) cdispatch({ type, payload: initialState[type] });
  const phone = render(<App start={start} routes={routes} />);
  await act(async () => {});
  return phone;
}

/** A screen that has nothing but its title, for a route to which a test leads. */
export const page = (title: string) => () => () => <Screen title={title}>{null}</Screen>;

/** Presses a button as soon as it is there. */
export async function press(name: string): Promise<void> {
  const button = await screen.findByRole('button', { name });
  await act(async () => void fireEvent.press(button));
}

/** Waits until a text has left the screen. A `toBeNull` that fails at each try would print the element, for a second each time. */
export const untilGone = (text: string) =>
  waitFor(() => {
    if (screen.queryByText(text)) throw new Error(`"${text}" is still there`);
  });
