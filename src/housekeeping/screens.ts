/*
 * Gathers the housekeeping screens in one object for navigation, and `satisfies` checks it against
 * ModuleScreens without widening it, so the exact keys stay known to the compiler.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { HouseKeepingAnalysis } from './HouseKeepingAnalysis';
import { HouseKeepingDetails } from './HouseKeepingDetails';
import { HouseKeepingListitem } from './HouseKeepingListitem';
import { HouseKeepingOccupantDetails } from './HouseKeepingOccupantDetails';
import { HouseKeepingUpload } from './HouseKeepingUpload';

export const screens = {
  HouseKeepingAnalysis,
  HouseKeepingListitem,
  HouseKeepingDetails,
  HouseKeepingOccupantDetails,
  HouseKeepingUpload,
} satisfies ModuleScreens;
