import { CommonStorageSave, readStored } from '@/platform/storage';
import { alert } from '@/shell/dialogs';
import { sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';

/** The numbers of the user's jobs in progress at the latest load. The device key alone may be out of date or another user's. */
let confirmed: readonly string[] = [];
onLogout(() => (confirmed = []));

/** Keeps the user's job in progress on the device. Call it with the user's jobs after each successful load. */
export async function recordJobInProgress(ownJobs: readonly HousekeepingJobRecord[]): Promise<void> {
  const inProgress = ownJobs.filter(({ PPMStageName }) => PPMStageName === 'Work in Progress');
  confirmed = inProgress.map(({ SSCreWorkOrder }) => SSCreWorkOrder);
  if (inProgress.length > 1) void alert('More than one workorder is on Work in Progress kindly close and open new Workorder');
  else await CommonStorageSave('HK_WIP_WO', JSON.stringify(inProgress.length === 0 ? 'No work order' : inProgress));
}

/** A submitted job must not block the next one, even if the list cannot be loaded again. */
export function forgetJobInProgress({ SSCreWorkOrder }: HousekeepingJobRecord): void {
  confirmed = confirmed.filter((number) => number !== SSCreWorkOrder);
}

async function readRecordedNumber(): Promise<string | undefined> {
  try {
    const record: unknown = JSON.parse((await readStored('HK_WIP_WO')) ?? 'null');
    return Array.isArray(record) ? (record[0] as HousekeepingJobRecord).SSCreWorkOrder : undefined;
  } catch {
    return undefined;
  }
}

/** The number of another job in progress, which keeps this one from starting. */
export async function blockingJobNumber(job: HousekeepingJobRecord): Promise<string | undefined> {
  const recorded = await readRecordedNumber();
  return sameId(recorded, job.SSCreWorkOrder) ? undefined : confirmed.find((number) => sameId(number, recorded));
}
