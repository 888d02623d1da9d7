import { TurboModuleRegistry, type TurboModule } from 'react-native';

type SourceCode = { getConstants(): { scriptURL?: string } } & TurboModule;

// A phone under development finds the sample tenant on the computer that serves its code.
const code = TurboModuleRegistry.get<SourceCode>('SourceCode')?.getConstants().scriptURL;
const developmentHost = /^https?:\/\/([^/:]+)/.exec(code ?? '')?.[1] ?? 'localhost';

/** The base address of the entity lookup, its last slash included. */
export const EntityLookupBase = process.env.EXPO_PUBLIC_ENTITY_LOOKUP_BASE ?? `http://${developmentHost}:4000/`;
