import type { ModuleScreens } from '@/shell/navigation/routes';

import { Registorcomplaintstatus } from './Registorcomplaintstatus';

export const screens = {
  Registorcomplaintstatus,
} satisfies ModuleScreens;
