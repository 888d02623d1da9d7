import { log } from '../../platform/log';
import { CommonStorageSave, readStored } from '../../platform/storage';
import { cdispatch, getState } from '../store';
import type { TokenRecord } from '../store/records';
import { toBase64 } from './base64';
import { CommonCreateToken } from './client';

const lifetime = 10 * 60_000;
/** When the token in hand was created, and for which sign-in. */
let created: { at: number; session: string | null } = { at: 0, session: null };
/** The creation under way, which everybody who needs a token waits for. */
let creating: Promise<void> | undefined;

async function create(): Promise<void> {
  const session = await readStored('SessionID');
  const product = await readStored('ProductID');
  const user = await readStored('UserID');
  const base = await readStored('userkey');
  const body = { p1: user, p2: session, p3: product === null ? null : toBase64(product) };
  const token = (await CommonCreateToken(`${base ?? ''}FPU19S3/`, body)) as Partial<TokenRecord> | undefined;
  const id = token?.TokenIDPK;
  log('Service token', id === undefined || id === null ? 'refused' : 'created');
  if (id === undefined || id === null) return;
  created = { at: Date.now(), session };
  cdispatch({ type: 'token', payload: [token as TokenRecord] });
  await CommonStorageSave('Tokenid', JSON.stringify(id));
  await CommonStorageSave('Tokenname', String(token?.TokenName));
}

/** Creates a new service token from the stored identity. When that fails, the one in hand stays. */
export function RefreshSessionToken(): Promise<void> {
  const running = create()
    .catch((failure: unknown) => log('No service token', failure))
    .finally(() => {
      if (creating === running) creating = undefined;
    });
  creating = running;
  return running;
}

/** Whether the token in hand can go on serving. The one of the user before must not, after a new sign-in. */
const isFresh = async () =>
  getState().token.length > 0 && Date.now() - created.at <= lifetime && created.session === (await readStored('SessionID'));

/** The token for the next request: the one in hand, or a new one when there is none or it has grown old. */
export async function serviceToken(): Promise<TokenRecord | undefined> {
  if (!(await isFresh())) await (creating ?? RefreshSessionToken());
  return getState().token[0];
}
