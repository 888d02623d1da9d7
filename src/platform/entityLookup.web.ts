/** The base address of the entity lookup. Without a setting it is the sample tenant, which serves the built app itself. */
export const EntityLookupBase =
  process.env.EXPO_PUBLIC_ENTITY_LOOKUP_BASE ?? (__DEV__ ? `http://${location.hostname}:4000/` : `${location.origin}/`);
