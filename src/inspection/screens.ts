/*
 * Merges the inspection's main page with the log sheet and operation status pages into one map for
 * navigation.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { InspectionMainPage } from './InspectionMainPage';
import { logSheetPages } from './logSheet/pages';
import { operationStatusPages } from './operationStatus/pages';

export const screens = { InspectionMainPage, ...logSheetPages, ...operationStatusPages } satisfies ModuleScreens;
