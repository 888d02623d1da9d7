import type { Fault } from '@tenant/faults';
import { act, waitFor } from '@testing-library/react-native';

import { hideToast, openDialog, visibleToast } from '@/shell/dialogs/queue';

import { press, type Tenant } from './phone';

export const refusal = 'The service is busy';

export type Connection = 'good' | 'refused' | 'dropped' | 'answer dropped';

const faults: Record<Connection, Fault | undefined> = {
  good: undefined,
  refused: { refuse: refusal },
  dropped: 'silent',
  'answer dropped': 'answerDropped',
};

/**
 * Runs one script four times: on a good connection, and with each writing request and each seek failing the first time
 * it is sent. The script ends by checking the tenant's records. Requests named in `except` never fail.
 */
export function testOnEveryConnection(
  title: string,
  tenant: Tenant,
  script: (connection: Connection) => Promise<void>,
  { except }: { except?: readonly string[] } = {},
): void {
  test.each(Object.keys(faults) as Connection[])(
    `${title} (connection: %s)`,
    (connection) => {
      tenant.failFirstWrites(faults[connection], except);
      return script(connection);
    },
    240_000,
  );
}

let inFlight = 0;
let lastActivity = 0;
const realFetch = globalThis.fetch;
globalThis.fetch = async (...request) => {
  inFlight += 1;
  try {
    return await realFetch(...request);
  } finally {
    inFlight -= 1;
    lastActivity += 1;
  }
};

/** Waits until the app has no request in flight and starts no further one. */
export async function untilIdle(): Promise<void> {
  for (let quietTicks = 0; quietTicks < 3;) {
    const before = lastActivity;
    await act(() => new Promise<void>((resolve) => setTimeout(resolve, 10)));
    quietTicks = inFlight === 0 && lastActivity === before ? quietTicks + 1 : 0;
  }
}

/** Closes the toast and every one-button alert. Returns their texts. */
export async function dismissMessages(): Promise<string[]> {
  const messages = [visibleToast()?.message ?? []].flat();
  act(hideToast);
  for (let dialog = openDialog(); dialog?.choices.length === 1; dialog = openDialog()) {
    messages.push(`${dialog.title} ${dialog.text}`.trim());
    await press(dialog.choices[0]?.text ?? '');
  }
  return messages;
}

/**
 * Does what a user would: tries `action`, reads the message when it fails, and tries again until `isDone`. A failure
 * without a message fails the test. A success alert must count as done; it is left open.
 */
export async function retryUntil(action: (attempt: number) => unknown, isDone: () => unknown, attempts = 20): Promise<void> {
  const messages: string[] = [];
  for (let attempt = 0; attempt < attempts; attempt += 1) {
    act(hideToast);
    await action(attempt);
    await waitFor(() => {
      if (!isDone() && !openDialog() && !visibleToast()) throw new Error(`Neither done nor a message. Earlier: ${messages.join(' | ')}`);
    });
    await untilIdle();
    if (isDone()) return;
    messages.push(...(await dismissMessages()));
    await untilIdle();
    if (isDone()) return;
  }
  throw new Error(`Not done after ${attempts} attempts: ${messages.join(' | ')}`);
}
