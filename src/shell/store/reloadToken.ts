/**
 * Returns random base-36 text; `slice(7)` drops "1." and five digits.
 */
export const NewReloadToken = (): string => (1 + Math.random()).toString(36).slice(7);
