import { log } from '@/platform/log';
import { CommonStorageSave, readStored } from '@/platform/storage';
import { cdispatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import type { RunningActivity } from '@/shell/store/records';

/** The running activity. It is stored as a list with at most one element. */
export async function storedActivity(): Promise<RunningActivity | undefined> {
  const text = await readStored('StartActivityData');
  try {
    const [running] = JSON.parse(text ?? '[]') as Partial<RunningActivity>[];
    // A running activity blocks the home screen, so ignore one that could not be shown or ended.
    return hasValue(running?.ReturnIDPK) && hasValue(running.StartDateTime) ? (running as RunningActivity) : undefined;
  } catch (failure) {
    log('Running activity not readable', failure);
    return undefined;
  }
}

/** Stores the running activity, or none. The device copy is written first, because home reads it when the store changes. */
export async function keepActivity(running?: RunningActivity): Promise<void> {
  const payload = running ? [running] : [];
  await CommonStorageSave('StartActivityData', JSON.stringify(payload));
  cdispatch({ type: 'StartActivityData', payload });
}
