import { log } from '@/platform/log';
import { CommonStorageSave, readStored, removeStored } from '@/platform/storage';

import { cdispatch, getState } from '../store';
import { onLogout } from '../store/logout';
import type { TokenRecord } from '../store/records';
import type { Answer } from './answers';
import { toBase64 } from './base64';
import { CommonCreateToken, tenantAddress } from './client';

const lifetime = 10 * 60_000;
/** When the token in hand was created, and for which sign-in. */
let created: { at: number; session: string | null } = { at: 0, session: null };
/** The creation under way, which everybody who needs a token waits for. */
let creating: Promise<void> | undefined;

onLogout(() => (creating = undefined));

async function create(): Promise<void> {
  const session = await readStored('SessionID');
  const product = await readStored('ProductID');
  const user = await readStored('UserID');
  const body = { p1: user, p2: session, p3: product === null ? null : toBase64(product) };
  const token = (await CommonCreateToken(await tenantAddress('FPU19S3/'), body)) as Partial<TokenRecord> | undefined;
  const id = token?.TokenIDPK;
  log('Service token', id === undefined || id === null ? 'refused' : 'created');
  // A late answer must not leave the next user with the token of the one before.
  if (id === undefined || id === null || session !== (await readStored('SessionID'))) return;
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

/** After a restart the stored token serves until a new one arrives. It never replaces a newer one. */
export async function restoreToken(token: TokenRecord): Promise<void> {
  const session = await readStored('SessionID');
  if (getState().token.length > 0) return;
  created = { at: Date.now(), session };
  cdispatch({ type: 'token', payload: [token] });
}

/** At sign-in: the stored token belongs to the previous user. */
export async function forgetToken(): Promise<void> {
  await removeStored('Tokenid', 'Tokenname').catch((failure: unknown) => log('Token not removed', failure));
  cdispatch({ type: 'token', payload: [] });
}

/** Whether the token in hand can go on serving. A clock that was set back tells nothing about its age. */
const isFresh = (session: string | null) =>
  getState().token.length > 0 && created.session === session && Math.abs(Date.now() - created.at) <= lifetime;

/** The token for the next request: the one in hand, or a new one when there is none or it has grown old. */
export async function serviceToken(): Promise<TokenRecord | undefined> {
  const session = await readStored('SessionID');
  if (!isFresh(session)) await (creating ?? RefreshSessionToken());
  // The one of the user before must not serve, after a new sign-in.
  const isOfOther = created.session !== null && created.session !== session;
  return isOfOther ? undefined : getState().token[0];
}

/** The service no longer knows the token, as after its restart. Then it has done nothing. */
export const isTokenUnknown = ({ code }: Answer<unknown>): boolean => String(code) === '401';

const signInAgain = 'Please log out and sign in again.';

/** Sends something with the service token, and once more with a new one if need be. Where none comes, the session has ended. */
export async function withServiceToken<Row>(ask: (token: TokenRecord | undefined) => Promise<Answer<Row>>): Promise<Answer<Row>> {
  const token = await serviceToken();
  const answer = await ask(token);
  if (!isTokenUnknown(answer)) return answer;
  if (getState().token[0] === token) await RefreshSessionToken();
  const renewed = await serviceToken();
  return renewed === token ? { ...answer, error: `${answer.error}\n${signInAgain}`.trim() } : ask(renewed);
}
