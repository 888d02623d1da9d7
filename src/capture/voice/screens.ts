import type { ModuleScreens } from '@/shell/navigation/routes';

import { VoiceTest } from './VoiceTest';

export const screens: ModuleScreens = {
  VoiceTest,
};
