import { log } from '@/platform/log';
import { CommonStorageSave, readStored, removeStored } from '@/platform/storage';

import { cdispatch, getState } from '../store';
import { onLogout } from '../store/logout';
import type { TokenRecord } from '../store/records';
import { ErrorPage, type Answer } from './answers';
import { toBase64 } from './base64';
import { CommonCreateToken, tenantAddress } from './client';

const lifetime = 10 * 60_000;
/** When the current token was created, and for which session. */
let created: { at: number; session: string | null } = { at: 0, session: null };
/** The pending renewal, shared by all callers. */
let creating: Promise<void> | undefined;
/** Whether the service itself has answered the latest renewal, not just a gateway with a server error. */
let isRenewalAnswered = false;

onLogout(() => (creating = undefined));

async function create(): Promise<void> {
  const session = await readStored('SessionID');
  const product = await readStored('ProductID');
  const user = await readStored('UserID');
  const body = { p1: user, p2: session, p3: product === null ? null : toBase64(product) };
  const answer = await CommonCreateToken(await tenantAddress('FPU19S3/'), body);
  const token = answer as Partial<TokenRecord> | undefined;
  const id = token?.TokenIDPK;
  isRenewalAnswered = typeof answer === 'object' && !(answer instanceof ErrorPage && answer.status >= 500);
  log('Service token', id === undefined || id === null ? 'refused' : 'created');
  // A late response must not give the next user the previous user's token.
  if (id === undefined || id === null || session !== (await readStored('SessionID'))) return;
  created = { at: Date.now(), session };
  cdispatch({ type: 'token', payload: [token as TokenRecord] });
  await CommonStorageSave('Tokenid', JSON.stringify(id));
  await CommonStorageSave('Tokenname', String(token?.TokenName));
}

/** Creates a new service token from the stored identity. On failure the current one is kept. */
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

/** Whether the current token is still valid. After the clock was set back, its age is unknown. */
const isFresh = (session: string | null) =>
  getState().token.length > 0 && created.session === session && Math.abs(Date.now() - created.at) <= lifetime;

/** The token for the next request, renewed if missing or expired. */
export async function serviceToken(): Promise<TokenRecord | undefined> {
  const session = await readStored('SessionID');
  if (!isFresh(session)) await (creating ?? RefreshSessionToken());
  // Never reuse the previous user's token.
  const isOtherSession = created.session !== null && created.session !== session;
  return isOtherSession ? undefined : getState().token[0];
}

/** The service no longer knows the token, for example after a restart. The request had no effect. */
export const isTokenUnknown = ({ code }: Answer<unknown>): boolean => String(code) === '401';

const signInAgain = 'Please log out and sign in again.';

/**
 * Sends a request with the service token, and retries once with a new token if it is rejected. If renewal is refused, the
 * session has ended.
 */
export async function withServiceToken<Row>(ask: (token: TokenRecord | undefined) => Promise<Answer<Row>>): Promise<Answer<Row>> {
  const token = await serviceToken();
  const answer = await ask(token);
  if (!isTokenUnknown(answer)) return answer;
  if (getState().token[0] === token) await RefreshSessionToken();
  const renewed = await serviceToken();
  if (renewed !== token) return ask(renewed);
  return isRenewalAnswered ? { ...answer, error: `${answer.error}\n${signInAgain}`.trim() } : answer;
}
