/**
 * The media library with permission denied; creating an asset resolves without a result.
 */
export const requestPermissionsAsync = async () => ({ granted: false });
export const Asset = { create: async () => {} };
