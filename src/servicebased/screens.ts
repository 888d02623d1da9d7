/*
 * Gathers the service-based screens under the names that serviceBasedModule.routes uses, so a key
 * renamed here has to be renamed there too. `satisfies` checks the shape but keeps the exact keys
 * in the type.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { ServiceBasedAnalysis } from './ServiceBasedAnalysis';
import { ServiceBasedDetails } from './ServiceBasedDetails';
import { ServiceBasedListitem } from './ServiceBasedListitem';
import { ServiceBasedOccupantDetails } from './ServiceBasedOccupantDetails';
import { ServiceBasedUpload } from './ServiceBasedUpload';

export const screens = {
  ServiceBasedAnalysis,
  ServiceBasedListitem,
  ServiceBasedDetails,
  ServiceBasedOccupantDetails,
  ServiceBasedUpload,
} satisfies ModuleScreens;
