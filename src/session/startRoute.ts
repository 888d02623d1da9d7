import { Platform } from 'react-native';

/** The stored tenant and user; null where missing. */
export type StoredSession = { userkey: string | null; UserID: string | null; WebUrl: string | null };

/** The first screen: the entity key without a tenant, home for a signed-in user, else the tenant's way to sign in. */
export function startRoute({ userkey, UserID, WebUrl }: StoredSession): 'Keypage' | 'home' | 'login' | 'WebviewPage' {
  if (!userkey) return 'Keypage';
  if (UserID !== null) return 'home';
  return WebUrl === null ? 'login' : 'WebviewPage';
}

/** Compares number by number: 1.9 is older than 1.10. */
function isOlder(one: string, other: string): boolean {
  const numbers = one.split('.').map(Number);
  const others = other.split('.').map(Number);
  const place = others.findIndex((number, index) => number !== (numbers[index] ?? 0));
  return place >= 0 && (numbers[place] ?? 0) < (others[place] ?? 0);
}

/**
 * Whether the store has a later version. Versions are ordered like decimals (1.7 follows 1.67), so they are compared as strings.
 * Apple orders them number by number, so on iOS 1.100 must not ask for an update to 1.99.
 */
export const isOutdated = (installed: string, latest: string): boolean =>
  installed < latest && (Platform.OS !== 'ios' || isOlder(installed, latest));
