import type { ModuleScreens } from '@/shell/navigation/routes';

export const screens: ModuleScreens = {};
