/*
 * Maps route names to the washroom screen components; HomeScreen alone is registered under a
 * different name, HKHome. The satisfies clause checks the map against ModuleScreens without
 * widening its type.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { CustomSwitch } from './CustomSwitch';
import { HK_Scan_WO } from './HK_Scan_WO';
import { HKAssign } from './HKAssign';
import { HKMaps } from './HKMaps';
import { HKSchedule } from './HKSchedule';
import { HomeScreen } from './HomeScreen';
import { WashroomModule1 } from './WashroomModule1';
import { WashroomModule2 } from './WashroomModule2';

export const screens = {
  HKHome: HomeScreen,
  HKSchedule,
  HKAssign,
  HK_Scan_WO,
  WashroomModule1,
  WashroomModule2,
  HKMaps,
  CustomSwitch,
} satisfies ModuleScreens;
