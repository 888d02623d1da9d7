import { version } from './version';

// A browser always loads the newest build: no store has a later one.
export const installedVersion = (): string => version;
export const latestVersion = async (): Promise<string | null> => null;
export const storePage = async (): Promise<string | null> => null;
export const updateNeeded = async (): Promise<{ needed: boolean; page: string | null }> => ({ needed: false, page: null });
