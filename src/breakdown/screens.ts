import type { ModuleScreens } from '@/shell/navigation/routes';

import { AudioSave } from './audio/AudioSave';
import { BDMAnalysis2 } from './BDMAnalysis2';
import { BDMAnalysisUpload } from './BDMAnalysisUpload';
import { BDMExecutionUpload } from './BDMExecutionUpload';
import { BDMFeedback } from './BDMFeedback';
import { BDMList } from './BDMList';

export const screens: ModuleScreens = {
  AudioSave,
  BDMList,
  BDMAnalysis2,
  BDMFeedback,
  BdmAnalysisUpload: BDMAnalysisUpload,
  BDMExecutionUpload,
};
