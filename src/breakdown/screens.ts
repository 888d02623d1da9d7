import type { ModuleScreens } from '@/shell/navigation/routes';

import { BDMAnalysis2 } from './BDMAnalysis2';
import { BDMList } from './BDMList';

export const screens: ModuleScreens = {
  BDMList,
  BDMAnalysis2,
};
