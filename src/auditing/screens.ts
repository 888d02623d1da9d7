/*
 * Collects the auditing module's screen components into one table for navigation.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { CreateAuditModule1 } from './creation/CreateAuditModule1';
import { CreateAuditModule2 } from './creation/CreateAuditModule2';
import { FAAnalysis } from './FAAnalysis';
import { FADetails } from './FADetails';
import { FAFeedback } from './FAFeedback';
import { FAHome } from './FAHome';
import { FAListitem } from './FAListitem';
import { FAUpload } from './FAUpload';
import { FAAssignedToMe } from './schedules/FAAssignedToMe';
import { FASchedule } from './schedules/FASchedule';

/**
 * Shorthand keys make each component's name its route name, so renaming a component renames the
 * route. The satisfies clause checks the table without widening the component types.
 */
export const screens = {
  FAHome,
  FASchedule,
  FAAssignedToMe,
  CreateAuditModule1,
  CreateAuditModule2,
  FAListitem,
  FAAnalysis,
  FADetails,
  FAFeedback,
  FAUpload,
} satisfies ModuleScreens;
