/*
 * Gathers the module's screen components in one object, keyed by the route names under which they
 * are opened. `satisfies` checks the object against `ModuleScreens` and still keeps its exact keys
 * for whoever imports it.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { AudioSave } from './audio/AudioSave';
import { BdmAnalysis } from './BdmAnalysis';
import { BDMAnalysis2 } from './BDMAnalysis2';
import { BdmAnalysisdetails } from './BdmAnalysisdetails';
import { BDMAnalysisUpload } from './BDMAnalysisUpload';
import { BDMCheckpoints } from './BDMCheckpoints';
import { BdmClientAttachments } from './BdmClientAttachments';
import { BDMEXECheckpoints } from './BDMEXECheckpoints';
import { BdmExecution } from './BdmExecution';
import { BDMExecutionUpload } from './BDMExecutionUpload';
import { BDMFeedback } from './BDMFeedback';
import { BDMList } from './BDMList';

/**
 * `BdmAnalysisUpload` is the one key that differs from its component's name, so shortening it
 * would change the route.
 */
export const screens = {
  AudioSave,
  BDMList,
  BdmAnalysis,
  BdmExecution,
  BDMAnalysis2,
  BDMCheckpoints,
  BDMEXECheckpoints,
  BDMFeedback,
  BdmAnalysisdetails,
  BdmClientAttachments,
  BdmAnalysisUpload: BDMAnalysisUpload,
  BDMExecutionUpload,
} satisfies ModuleScreens;
