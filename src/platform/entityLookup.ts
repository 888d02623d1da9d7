import Constants from 'expo-constants';

// A phone under development finds the sample tenant on the computer that serves its code.
const developmentHost = Constants.expoConfig?.hostUri?.split(':')[0] ?? 'localhost';

/** The base address of the entity lookup, its last slash included. */
export const EntityLookupBase = process.env.EXPO_PUBLIC_ENTITY_LOOKUP_BASE ?? `http://${developmentHost}:4000/`;
