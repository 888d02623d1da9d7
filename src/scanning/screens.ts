/*
 * Registers Scanner as the module's screen, type-checked against ModuleScreens.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { Scanner } from './Scanner';

export const screens = {
  Scanner,
} satisfies ModuleScreens;
