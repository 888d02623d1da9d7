import { EntityLookupBase } from '@/platform/entityLookup';
import { log } from '@/platform/log';
import { post, tenantAddress, type Answer } from '@/shell/service';
import { readAnswer } from '@/shell/service/answers';
import { toBase64 } from '@/shell/service/base64';
import { send } from '@/shell/service/client';
import type { Id } from '@/shell/store/records';
import { AppConfig } from '@/shell/tables/AppConfig';

type ReleaseRecord = { ReleaseName: string; Platform?: Id | null; TavroURL?: string | null };

/** A tenant's base URL and optional sign-in portal. */
type Tenant = { address: string; portal?: string };

/** Looks up an entity key. Returns the tenant, 0 for an unknown key, or undefined without a usable response. */
export async function lookUpEntity(key: string): Promise<Tenant | 0 | undefined> {
  const path = `Android_GlobalService/CollectCurrentReleaseURL1.php?ProjectKey=${encodeURIComponent(key)}`;
  const answer = await send(`${EntityLookupBase}${path}`, { method: 'GET' });
  if (answer === 0) return 0;
  const { ReleaseName, Platform, TavroURL } = (answer ?? {}) as Partial<ReleaseRecord>;
  if (typeof ReleaseName !== 'string') {
    log('Error occurred while fetching data:', answer);
    return undefined;
  }
  if (Number(Platform) !== 1) return { address: ReleaseName };
  // A portal without a URL would show a blank page at every start.
  return TavroURL ? { address: ReleaseName, portal: TavroURL } : 0;
}

/** The signed-in user. The session (p3), user group (p5), product (p8) and password (p12) are base64-encoded. */
export type LoginResult = { p1: string; p2: Id; p3: string; p5: string; p6: Id; p8: string; p12: string; p17?: Id | null; p18?: Id | null };

const loginBody = (name: string, password: string) => ({ data: { p1: name, p2: password, p3: '', p4: '1', p5: 'Tavro', p6: 'login' } });

export const login = (name: string, password: string): Promise<Answer<LoginResult>> =>
  post('FPU20S3/', loginBody(toBase64(name), toBase64(password)), { headers: 'none' });

export async function loginByPortal(authorisation: string): Promise<Answer<LoginResult>> {
  const body = loginBody(AppConfig.WebLoginPlaceholder, AppConfig.WebLoginPlaceholder);
  return readAnswer(await send(await tenantAddress('FPU20S3/'), { headers: { auth: authorisation }, body }));
}

/** Ends the session that a user has left open on another device. */
export const removeSession = (session: string): Promise<Answer<unknown>> => {
  const data = { p1_int: session, p2_int: null, p3_varchar: null, PageIndex_int: 1, PageSize_int: 10, Type_varchar: 'USERSESSIONREMOVE' };
  return post('CommonSelect_API/', { data: { ...data, UserGroupKey_int: null, UserAccessKey_int: null } }, { headers: 'none' });
};
