import { readStored } from '@/platform/storage';
import { cdispatch, getState } from '@/shell/store';
import type { Id } from '@/shell/store/records';

/** Copies what a sign-in left on the device into the store, so that it is there after a restart too. */
export async function TokenDetails(): Promise<void> {
  cdispatch({ type: 'Mainurls', payload: await readStored('userkey') });
  cdispatch({ type: 'UserName', payload: await readStored('Username') });
  const id = await readStored('Tokenid');
  const name = await readStored('Tokenname');
  cdispatch({ type: 'FAImgMan', payload: await readStored('FAImgMan') });
  cdispatch({ type: 'EmployeeId', payload: await readStored('EmployeeID') });
  cdispatch({ type: 'IsKVDTech', payload: await readStored('IsKVDTech') });
  // The last token serves until a new one comes; it never takes the place of a newer one.
  if (id !== null && getState().token.length === 0) {
    cdispatch({ type: 'token', payload: [{ TokenIDPK: JSON.parse(id) as Id, TokenName: name ?? '' }] });
  }
}
