import { log } from '../../platform/log';
import { readStored } from '../../platform/storage';

/**
 * How long a request may take, how long a panel may hold the whole screen for one, and after what time one that
 * nobody waits for is tried again, in milliseconds.
 */
export const timeLimits = { answer: 60_000, pictures: 180_000, panel: 8_000, again: 60_000 };

const json = { Accept: 'application/json', 'Content-Type': 'application/json' };

type Request = { method?: 'GET' | 'POST'; headers?: Record<string, string>; body?: unknown; limit?: number };

/** Sends a request and gives the parsed answer whatever its HTTP status, or nothing: no connection, no JSON, too late. */
export async function send(address: string, { method = 'POST', headers, body, limit = timeLimits.answer }: Request): Promise<unknown> {
  const ending = new AbortController();
  const timer = setTimeout(() => ending.abort(), limit);
  try {
    const response = await fetch(address, { method, headers: { ...json, ...headers }, body: JSON.stringify(body), signal: ending.signal });
    return await response.json();
  } catch (failure) {
    log('No answer', address, failure);
    return undefined;
  } finally {
    clearTimeout(timer);
  }
}

/** A request without token headers. */
export const CommonAPIWTSave = (address: string, body: unknown): Promise<unknown> => send(address, { body });

export const CommonCreateToken = CommonAPIWTSave;

/** A request with the token headers; without a token it carries the user and the session alone. */
export async function CommonAPISave(
  address: string,
  body: unknown,
  tokenId?: string,
  tokenName?: string,
  limit?: number,
): Promise<unknown> {
  const [session, user] = await Promise.all([readStored('SessionID'), readStored('UserID')]);
  log('UserID', user);
  const token = tokenId === undefined || tokenName === undefined ? undefined : { Token_Name: tokenName, 'x-tokenid': tokenId };
  return send(address, { body, limit, headers: { ...token, 'x-userid': user ?? '', 'x-sessionid': session ?? '' } });
}
