import type { ModuleScreens } from '@/shell/navigation/routes';

import { ServiceBasedListitem } from './ServiceBasedListitem';

export const screens: ModuleScreens = {
  ServiceBasedListitem,
};
