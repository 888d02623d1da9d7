import { log } from '@/platform/log';
import { readStored } from '@/platform/storage';
import { withTimeout } from '@/platform/withTimeout';

import { dropAfterLogout } from '../store/logout';
import { ErrorPage, readAnswer } from './answers';

/** In milliseconds: for a request, for one with pictures, for a panel that blocks the screen, and between background retries. */
export const timeLimits = { answer: 60_000, pictures: 180_000, panel: 8_000, retry: 60_000 };

const json = { Accept: 'application/json', 'Content-Type': 'application/json' };

/** Reads a response's text. `isSuccess` is whether its HTTP status is one. */
export type Parse = (text: string, isSuccess: boolean) => unknown;

type Request = {
  method?: 'GET' | 'POST';
  headers?: Record<string, string>;
  body?: unknown;
  limit?: number;
  /** Default: as JSON. */
  parse?: Parse;
};

/** Parses a response with a failed HTTP status, which may hold an answer all the same. The entity lookup's can be 0. */
function parseFailed(text: string, status: number, parse: Parse): unknown {
  let json: unknown;
  try {
    json = parse(text, false);
  } catch {
    // An error page
  }
  const isAnswer = json === 0 || readAnswer(json).outcome !== 'none';
  return isAnswer ? json : new ErrorPage(status);
}

/** Like `send`, for the request that ends a session: its answer is still needed after the logout. */
export async function sendAcrossLogout(
  address: string,
  { method = 'POST', headers, body, limit = timeLimits.answer, parse = (text) => JSON.parse(text) }: Request,
): Promise<unknown> {
  try {
    return await withTimeout(limit, async (signal) => {
      const response = await fetch(address, { method, headers: { ...json, ...headers }, body: JSON.stringify(body), signal });
      // Expo's fetch keeps a byte-order mark, which JSON.parse rejects.
      const text = (await response.text()).replace(/^\uFEFF/, '');
      return response.ok ? parse(text, true) : parseFailed(text, response.status, parse);
    });
  } catch (failure) {
    log('No answer', address, failure);
    return undefined;
  }
}

/**
 * Sends a request and resolves with the parsed answer, whatever its HTTP status; with an `ErrorPage` when a failed status
 * came without one, and with undefined when there is no connection, no JSON or a timeout. An answer that arrives after a
 * logout is dropped.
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
  parse?: Parse,
): Promise<unknown> {
  const headers = await tokenHeaders(tokenId, tokenName);
  log('UserID', headers['x-userid']);
  return send(address, { body, limit, headers, parse });
}
