import type { ModuleScreens } from '@/shell/navigation/routes';

import { BDMList } from './BDMList';

export const screens: ModuleScreens = {
  BDMList,
};
