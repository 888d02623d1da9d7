/*
 * Offers the dictation sheet as a route named `VoiceTest`.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { VoiceTest } from './VoiceTest';

export const screens = {
  VoiceTest,
} satisfies ModuleScreens;
