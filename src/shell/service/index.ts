/*
 * Builds the tenant's selects and saves and reduces their responses to an `Answer`. A named query
 * goes straight to `send` with plain JSON headers, while a form select hands its body to `post`,
 * which picks the headers and the time limit. A request without a response resolves with the
 * outcome 'none' instead of rejecting, so callers must look at the outcome.
 */
import { readStored } from '@/platform/storage';

import type { TokenRecord, Value } from '../store/records';
import { readAnswer, type Answer } from './answers';
import { CommonAPISave, CommonAPIWTSave, send, tenantAddress, timeLimits } from './client';
import { commonSelectBody, formSelectBody, type Form, type Keys, type Paging, type Slots } from './envelopes';
import { withServiceToken } from './token';

export { acceptAnyForm, isInconclusive, isStrictlyAccepted, type Answer } from './answers';
export { tenantAddress } from './client';
export { positional, likePattern, type Slots } from './envelopes';

async function storedKeys(): Promise<Keys> {
  const [group, user] = await Promise.all([readStored('UserGroupID'), readStored('UserID')]);
  return { group, user };
}

export type SelectPath =
  | 'TavroCommonSelect_API/'
  | 'TavroCommonSelect_API'
  | 'TavroCommonSelectFacilityAuditing_API/'
  | 'TavroCommonSelectHouseKeeping_API/';
type SelectOptions = Paging & { path?: SelectPath; keys?: { group?: Value; user?: Value } };

/** Runs a named query. `keys` overrides the stored user group and user. */
export async function commonSelect<Row>(
  kind: string,
  slots: Slots = {},
  { path = 'TavroCommonSelect_API/', keys, ...paging }: SelectOptions = {},
): Promise<Answer<Row>> {
  const [address, stored] = await Promise.all([tenantAddress(path), storedKeys()]);
  // Overrides are spread last, so `keys: { group: null }` sends a null group but still the stored
  // user. A slot outside p1 to p10 throws here, before the request leaves.
  return readAnswer(await send(address, { body: commonSelectBody(kind, slots, paging, { ...stored, ...keys }) }));
}

/** Which headers a request carries: the service token, only user and session, or none. */
export type Headers = 'token' | 'session' | 'none';

/** Posts a body to a path of the tenant. */
export async function post<Row>(
  path: string,
  body: unknown,
  { headers = 'token', pictures = false }: { headers?: Headers; pictures?: boolean } = {},
): Promise<Answer<Row>> {
  const address = await tenantAddress(path);
  if (headers === 'none') return readAnswer(await CommonAPIWTSave(address, body));
  const limit = pictures ? timeLimits.pictures : timeLimits.answer;
  // Takes the token as a parameter because `withServiceToken` may call it again with a renewed
  // one. The id travels as JSON: the text T-8 keeps its quotes, the number 1 goes out as 1.
  const ask = async (token?: TokenRecord) =>
    readAnswer<Row>(await CommonAPISave(address, body, token && JSON.stringify(token.TokenIDPK), token?.TokenName, limit));
  return headers === 'token' ? withServiceToken(ask) : ask();
}

type FormOptions = Paging & { keys?: { group?: Value; user?: Value }; headers?: Headers; path?: string };

/** Selects rows of a form: `filled` are its columns as filters, `key` names the query. */
export async function formSelect<Row>(
  form: Form,
  key: string,
  filled: Slots,
  { keys, headers, path = `FP${form}S3/`, ...paging }: FormOptions = {},
): Promise<Answer<Row>> {
  // Form 831 has 14 columns, so the control values fill p15 to p21 and the path is FP831S3/.
  return post(path, formSelectBody(form, key, filled, paging, { ...(await storedKeys()), ...keys }), { headers });
}
