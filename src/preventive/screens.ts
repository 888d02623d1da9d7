import type { ModuleScreens } from '@/shell/navigation/routes';

import { PPMListitem } from './PPMListitem';
import { PPMSiteStatus } from './PPMSiteStatus';

export const screens: ModuleScreens = {
  PPMListitem,
  PPMSiteStatus,
};
