import type { ModuleScreens } from '@/shell/navigation/routes';

import { HouseKeepingListitem } from './HouseKeepingListitem';

export const screens: ModuleScreens = {
  HouseKeepingListitem,
};
