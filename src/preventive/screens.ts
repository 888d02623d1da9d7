/*
 * Gathers the seven preventive pages under the names by which they are opened as routes.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { PpmAnalysis } from './PpmAnalysis';
import { PPMDefect } from './PPMDefect';
import { PPMDetails } from './PPMDetails';
import { PPMListitem } from './PPMListitem';
import { PPMOccupantDetails } from './PPMOccupantDetails';
import { PPMSiteStatus } from './PPMSiteStatus';
import { PPMUpload } from './PPMUpload';

/**
 * Checked with satisfies, so each page keeps its own type; renaming a key breaks openRoute calls
 * and preventiveModule.routes.
 */
export const screens = {
  PpmAnalysis,
  PPMListitem,
  PPMSiteStatus,
  PPMDefect,
  PPMDetails,
  PPMOccupantDetails,
  PPMUpload,
} satisfies ModuleScreens;
