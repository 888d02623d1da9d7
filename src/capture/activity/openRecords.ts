import { CommonStorageSave, readStored, removeStored, writeStored, type StoredKey } from '@/platform/storage';

/** What the phone keeps of an arrival without its departure, and of a break that runs. */
const keys = ['InResIDPK', 'InResData', 'StartActivityData'] as const;

async function rename(from: StoredKey, to: StoredKey) {
  const text = await readStored(from);
  if (text !== null) await writeStored(to, text);
  await removeStored(from);
}

async function turn() {
  const [here, there] = [await readStored('userkey'), await readStored('InResService')];
  if (here === null || here === there) return;
  for (const key of there === null ? [] : keys) {
    await rename(key, `${key} ${there}`);
    await rename(`${key} ${here}`, key);
  }
  await CommonStorageSave('InResService', here);
}

let turning: Promise<void> = Promise.resolve();

/**
 * An open record means something to the service that gave its id; another customer's may have the same id for somebody
 * else. So a phone that moves to another customer lays what is open aside until it comes back.
 */
export const switchTenantRecords = (): Promise<void> => (turning = turning.then(turn, turn));
