import { log } from '@/platform/log';
import { CommonStorageSave, readStored } from '@/platform/storage';
import { cdispatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import type { RunningActivity } from '@/shell/store/records';

import { switchTenantRecords } from './openRecords';

/** The activity that runs, as the device keeps it: a list that is empty or holds one. */
export async function storedActivity(): Promise<RunningActivity | undefined> {
  await switchTenantRecords();
  const text = await readStored('StartActivityData');
  try {
    const [running] = JSON.parse(text ?? '[]') as Partial<RunningActivity>[];
    // Home can't be used while it shows one, so it must be one that can be shown and ended.
    return hasValue(running?.ReturnIDPK) && hasValue(running.StartDateTime) ? (running as RunningActivity) : undefined;
  } catch (failure) {
    log('Running activity not readable', failure);
    return undefined;
  }
}

/** Keeps what runs now, if anything. Home reads the device's copy as soon as the store tells of a change. */
export async function keepActivity(running?: RunningActivity): Promise<void> {
  const payload = running ? [running] : [];
  await CommonStorageSave('StartActivityData', JSON.stringify(payload));
  cdispatch({ type: 'StartActivityData', payload });
}
