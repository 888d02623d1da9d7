/** The base URL of the entity lookup. Defaults to the sample tenant, which also serves the web build. */
export const EntityLookupBase =
  process.env.EXPO_PUBLIC_ENTITY_LOOKUP_BASE ?? (__DEV__ ? `http://${location.hostname}:4000/` : `${location.origin}/`);
