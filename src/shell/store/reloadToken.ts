/** A new random reload token. */
export const NewReloadToken = (): string => (1 + Math.random()).toString(36).slice(7);
