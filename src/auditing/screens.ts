import type { ModuleScreens } from '@/shell/navigation/routes';

import { FAAnalysis } from './FAAnalysis';
import { FADetails } from './FADetails';
import { FAFeedback } from './FAFeedback';
import { FAListitem } from './FAListitem';
import { FAUpload } from './FAUpload';

export const screens: ModuleScreens = { FAListitem, FAAnalysis, FADetails, FAFeedback, FAUpload };
