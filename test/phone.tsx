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

// Screens load slowly on a busy machine.
configure({ asyncUtilTimeout: 10_000 });

export type Tenant = Awaited<ReturnType<typeof startTenant>>;

/** Starts a sample tenant for each test. A malformed or unknown request fails the test. */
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

/** Stores a signed-in session on the device. */
export const signIn = (tenant: Tenant, login?: string, key?: string) =>
  AsyncStorage.multiSet(storedSession(tenant.organisation(key), tenant.url, login));

/** Renders the whole app from its initial state with the given screens open, the last on top. */
export async function openPhone(start?: ScreensProps['start'], routes?: ScreensProps['routes']) {
  for (const type of Object.keys(initialState).filter(isWritable)) cdispatch({ type, payload: initialState[type] });
  const phone = render(<App start={start} routes={routes} />);
  await act(async () => {});
  return phone;
}

/** A stub screen with only a title, for routes that a test navigates to. */
export const page = (title: string) => () => () => <Screen title={title}>{null}</Screen>;

/** Presses a button as soon as it is there. */
export async function press(name: string): Promise<void> {
  const button = await screen.findByRole('button', { name });
  await act(async () => void fireEvent.press(button));
}

/** Waits until a text disappears. Avoids `toBeNull`, which spends a second printing the element on each failed try. */
export const untilGone = (text: string) =>
  waitFor(() => {
    if (screen.queryByText(text)) throw new Error(`"${text}" is still there`);
  });
