import { CommonStorageSave, readStored, removeStored, writeStored, type StoredKey } from '@/platform/storage';
import { confirm, failureText } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';

/** The stored keys of an open site check-in and of a running break. */
const keys = ['InResIDPK', 'InResData', 'StartActivityData'] as const;

async function rename(from: StoredKey, to: StoredKey) {
  const text = await readStored(from);
  if (text !== null) await writeStored(to, text);
  await removeStored(from);
}

async function swapRecords() {
  const [tenant, previous] = [await readStored('userkey'), await readStored('InResService')];
  if (tenant === null || tenant === previous) return;
  for (const key of previous === null ? [] : keys) {
    await rename(key, `${key} ${previous}`);
    await rename(`${key} ${tenant}`, key);
  }
  await CommonStorageSave('InResService', tenant);
}

let queue: Promise<void> = Promise.resolve();

/**
 * Record ids are only valid for the tenant that issued them. When the tenant changes, its open records are moved
 * to keys of their own, and restored when the phone returns to that tenant.
 */
export const switchTenantRecords = (): Promise<void> => (queue = queue.then(swapRecords, swapRecords));

/**
 * After a refused end of a break or check-in. The service may never accept it, and the next one can't start before, so the
 * user can remove it from the device. Resolves to true if they do.
 */
export const offerToForget = (refusal: Answer<unknown>, name: string): Promise<boolean> =>
  confirm({
    title: failureText(refusal),
    text: `Do you want to remove ${name} from this device? It may stay open on the server.`,
    yes: 'Remove',
    no: 'Keep',
    destructive: true,
  });
