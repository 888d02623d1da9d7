import { TurboModuleRegistry, type TurboModule } from 'react-native';

type SourceCode = { getConstants(): { scriptURL?: string } } & TurboModule;

// In development, the sample tenant runs on the same host as Metro.
const code = TurboModuleRegistry.get<SourceCode>('SourceCode')?.getConstants().scriptURL;
const developmentHost = /^https?:\/\/([^/:]+)/.exec(code ?? '')?.[1] ?? 'localhost';

/** The base URL of the entity lookup, with trailing slash. Empty in a release built without the setting. */
export const EntityLookupBase = process.env.EXPO_PUBLIC_ENTITY_LOOKUP_BASE ?? (__DEV__ ? `http://${developmentHost}:4000/` : '');
