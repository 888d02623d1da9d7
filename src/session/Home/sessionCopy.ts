/*
 * Storage keys and action types differ in places: 'userkey' goes out as 'Mainurls' and
 * 'EmployeeID' as 'EmployeeId', so a renamed key must be changed on the right side.
 */
import { readStored } from '@/platform/storage';
import { restoreToken } from '@/shell/service/token';
import { cdispatch } from '@/shell/store';
import type { Id } from '@/shell/store/records';

/** Copies the stored session into the store, which also restores it after a restart. */
export async function TokenDetails(): Promise<void> {
  cdispatch({ type: 'Mainurls', payload: await readStored('userkey') });
  cdispatch({ type: 'UserName', payload: await readStored('Username') });
  const id = await readStored('Tokenid');
  const name = await readStored('Tokenname');
  cdispatch({ type: 'FAImgMan', payload: await readStored('FAImgMan') });
  cdispatch({ type: 'EmployeeId', payload: await readStored('EmployeeID') });
  cdispatch({ type: 'IsKVDTech', payload: await readStored('IsKVDTech') });
  // The id is stored as JSON text; without one no token is restored.
  if (id !== null) await restoreToken({ TokenIDPK: JSON.parse(id) as Id, TokenName: name ?? '' });
}
