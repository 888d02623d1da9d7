import type { ModuleScreens } from '@/shell/navigation/routes';

import { ServiceBasedDetails } from './ServiceBasedDetails';
import { ServiceBasedListitem } from './ServiceBasedListitem';
import { ServiceBasedOccupantDetails } from './ServiceBasedOccupantDetails';
import { ServiceBasedUpload } from './ServiceBasedUpload';

export const screens: ModuleScreens = {
  ServiceBasedListitem,
  ServiceBasedDetails,
  ServiceBasedOccupantDetails,
  ServiceBasedUpload,
};
