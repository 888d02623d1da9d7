import Constants from 'expo-constants';
import { Platform } from 'react-native';

import { version } from './version';
import { withTimeout } from './withTimeout';

/** The app's store listing: its latest version and page URL. */
type Listing = { version: string; page: string };

const timeLimit = 60_000;

const read = (address: string): Promise<string> =>
  withTimeout(timeLimit, async (signal) => {
    const response = await fetch(address, { signal });
    return response.ok ? response.text() : '';
  });

async function askApple(name = ''): Promise<Listing | null> {
  const answer = await read(`https://itunes.apple.com/lookup?bundleId=${encodeURIComponent(name)}`);
  const [found] = (JSON.parse(answer || '{}') as { results?: { version: string; trackViewUrl: string }[] }).results ?? [];
  return found ? { version: found.version, page: found.trackViewUrl } : null;
}

async function askGoogle(name = ''): Promise<Listing | null> {
  const page = `https://play.google.com/store/apps/details?id=${encodeURIComponent(name)}`;
  // The page embeds its data as nested arrays; the version is the only string nested alone in three of them.
  const newest = /\[\[\["(\d+(?:\.\d+)+)"\]\]/.exec(await read(page))?.[1];
  return newest ? { version: newest, page } : null;
}

const askStore = (): Promise<Listing | null> =>
  Platform.OS === 'ios' ? askApple(Constants.expoConfig?.ios?.bundleIdentifier) : askGoogle(Constants.expoConfig?.android?.package);

export const installedVersion = (): string => version;

/** The latest version in the store, or null if the app is not listed. Rejects when there is no response. */
export const latestVersion = async (): Promise<string | null> => (await askStore())?.version ?? null;

export const storePage = async (): Promise<string | null> => (await askStore())?.page ?? null;

/** Compares number by number: 1.9 is older than 1.10. */
function isOlder(one: string, other: string): boolean {
  const numbers = one.split('.').map(Number);
  const others = other.split('.').map(Number);
  const place = others.findIndex((number, index) => number !== (numbers[index] ?? 0));
  return place >= 0 && (numbers[place] ?? 0) < (others[place] ?? 0);
}

/** Whether the store has a newer version, and its page URL. */
export async function updateNeeded(): Promise<{ needed: boolean; page: string | null }> {
  const listing = await askStore();
  if (!listing) return { needed: false, page: null };
  return { needed: isOlder(version, listing.version), page: listing.page };
}
