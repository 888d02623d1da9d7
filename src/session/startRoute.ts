/** The stored tenant and user; null where missing. */
export type StoredSession = { userkey: string | null; UserID: string | null; WebUrl: string | null };

/** The first screen: the entity key without a tenant, home for a signed-in user, else the tenant's way to sign in. */
export function startRoute({ userkey, UserID, WebUrl }: StoredSession): 'Keypage' | 'home' | 'login' | 'WebviewPage' {
  if (!userkey) return 'Keypage';
  if (UserID !== null) return 'home';
  return WebUrl === null ? 'login' : 'WebviewPage';
}

/** Whether the store has a later version. Versions are ordered like decimals (1.7 follows 1.67), so they are compared as strings. */
export const isOutdated = (installed: string, latest: string | null): boolean => Boolean(latest) && installed < String(latest);
