import { log } from '@/platform/log';
import { readStored } from '@/platform/storage';
import { withTimeout } from '@/platform/withTimeout';

import { hasValue } from '../store/compare';
import { dropAfterLogout } from '../store/logout';
import { ErrorPage, readAnswer } from './answers';

/** In milliseconds: for a request, for one with pictures, for a panel that blocks the screen, and between background retries. */
export const timeLimits = { answer: 60_000, pictures: 180_000, panel: 8_000, retry: 60_000 };

const json = { Accept: 'application/json', 'Content-Type': 'application/json' };

type Request = {
  method?: 'GET' | 'POST';
  headers?: Record<string, string>;
  body?: unknown;
  limit?: number;
};

/**
 * Parses JSON, and leaves other text as it is. A failed HTTP status gives an `ErrorPage`, unless it comes with an answer of
 * the service; the entity lookup's can be 0.
 */
function parseResponse(text: string, status: number): unknown {
  let json: unknown = text;
  try {
    // Expo's fetch keeps a byte-order mark, which JSON.parse rejects.
    json = JSON.parse(text.replace(/^\uFEFF/, ''));
  } catch {
    // A page
  }
  const { code, error } = readAnswer(json);
  return status < 400 || json === 0 || hasValue(code) || error !== '' ? json : new ErrorPage(status);
}

/** Like `send`, for the request that ends a session: its answer is still needed after the logout. */
export async function sendAcrossLogout(
  address: string,
  { method = 'POST', headers, body, limit = timeLimits.answer }: Request,
): Promise<unknown> {
  try {
    return await withTimeout(limit, async (signal) => {
      const response = await fetch(address, { method, headers: { ...json, ...headers }, body: JSON.stringify(body), signal });
      return parseResponse(await response.text(), response.status);
    });
  } catch (failure) {
    log('No answer', address, failure);
    return undefined;
  }
}

/**
 * Sends a request. Resolves with the response as parsed, or with undefined when there is none in time. A response that
 * arrives after a logout is dropped.
 */
export const send = (address: string, request: Request): Promise<unknown> => dropAfterLogout(sendAcrossLogout(address, request));

/** The full URL of a tenant path. */
export const tenantAddress = async (path: string): Promise<string> => `${(await readStored('userkey')) ?? ''}${path}`;

/** The user and session headers, plus the service token if both of its parts are given. */
export async function tokenHeaders(tokenId?: string, tokenName?: string) {
  const [session, user] = await Promise.all([readStored('SessionID'), readStored('UserID')]);
  const token = tokenId === undefined || tokenName === undefined ? undefined : { Token_Name: tokenName, 'x-tokenid': tokenId };
  return { ...token, 'x-userid': user ?? '', 'x-sessionid': session ?? '' };
}

/** A request without token headers. */
export const CommonAPIWTSave = (address: string, body: unknown): Promise<unknown> => send(address, { body });

export const CommonCreateToken = CommonAPIWTSave;

/** A request with the token headers; without a token it carries only the user and session. */
export async function CommonAPISave(
  address: string,
  body: unknown,
  tokenId?: string,
  tokenName?: string,
  limit?: number,
): Promise<unknown> {
  const headers = await tokenHeaders(tokenId, tokenName);
  log('UserID', headers['x-userid']);
  return send(address, { body, limit, headers });
}
