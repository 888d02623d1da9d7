import type { ModuleScreens } from '@/shell/navigation/routes';

import { PPMListitem } from './PPMListitem';

export const screens: ModuleScreens = {
  PPMListitem,
};
