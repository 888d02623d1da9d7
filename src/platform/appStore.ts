import Constants from 'expo-constants';
import { Platform } from 'react-native';

import { withTimeout } from './withTimeout';

/** The app's store listing: its latest version and page URL. */
export type StoreListing = { version: string; page: string };

const timeLimit = 60_000;

const read = (address: string): Promise<string> =>
  withTimeout(timeLimit, async (signal) => {
    const response = await fetch(address, { signal });
    return response.ok ? response.text() : '';
  });

async function askApple(name = ''): Promise<StoreListing | null> {
  const answer = await read(`https://itunes.apple.com/lookup?bundleId=${encodeURIComponent(name)}`);
  const [found] = (JSON.parse(answer || '{}') as { results?: { version: string; trackViewUrl: string }[] }).results ?? [];
  return found ? { version: found.version, page: found.trackViewUrl } : null;
}

async function askGoogle(name = ''): Promise<StoreListing | null> {
  const page = `https://play.google.com/store/apps/details?id=${encodeURIComponent(name)}`;
  // The page embeds its data as nested arrays; the version is the only string nested alone in three of them.
  const newest = /\[\[\["(\d+(?:\.\d+)+)"\]\]/.exec(await read(page))?.[1];
  return newest ? { version: newest, page } : null;
}

/** Resolves with null if the app is not listed. Rejects when there is no response. */
export const storeListing = (): Promise<StoreListing | null> =>
  Platform.OS === 'ios' ? askApple(Constants.expoConfig?.ios?.bundleIdentifier) : askGoogle(Constants.expoConfig?.android?.package);
