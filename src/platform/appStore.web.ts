import type { StoreListing } from './appStore';

/** The web always serves the latest build. */
export const storeListing = async (): Promise<StoreListing | null> => null;
