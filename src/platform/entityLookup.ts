import { TurboModuleRegistry, type TurboModule } from 'react-native';

type SourceCode = { getConstants(): { scriptURL?: string } } & TurboModule;

// A phone under development finds the sample tenant on the computer that serves its code.
const code = TurboModuleRegistry.get<SourceCode>('SourceCode')?.getConstants().scriptURL;
const developmentHost = /^https?:\/\/([^/:]+)/.exec(code ?? '')?.[1] ?? 'localhost';

/** The base address of the entity lookup, its last slash included. Empty in a release that was built without it. */
export const EntityLookupBase = process.env.EXPO_PUBLIC_ENTITY_LOOKUP_BASE ?? (__DEV__ ? `http://${developmentHost}:4000/` : '');
