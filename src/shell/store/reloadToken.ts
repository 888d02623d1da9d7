/** A fresh short text for a reload token: only its being different matters. */
export const NewReloadToken = (): string => (1 + Math.random()).toString(36).slice(7);
