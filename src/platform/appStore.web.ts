import { version } from './version';

// The web always serves the latest build.
export const installedVersion = (): string => version;
export const latestVersion = async (): Promise<string | null> => null;
export const storePage = async (): Promise<string | null> => null;
export const updateNeeded = async (): Promise<{ needed: boolean; page: string | null }> => ({ needed: false, page: null });
