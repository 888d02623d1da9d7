import type { ModuleScreens } from '@/shell/navigation/routes';

import { InspectionMainPage } from './InspectionMainPage';
import * as logSheetPages from './logSheet/pages';
import * as operationStatusPages from './operationStatus/pages';

export const screens = { InspectionMainPage, ...logSheetPages, ...operationStatusPages } satisfies ModuleScreens;
