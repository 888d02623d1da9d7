/*
 * Shows the shared checklist page, set up with the housekeeping module and its checklist spec.
 */
import { SiteChecklistPage } from '@/scheduled/SiteChecklistPage';

import { houseKeepingChecklist } from './houseKeepingChecklist';
import { houseKeepingModule } from './houseKeepingModule';

export const HouseKeepingAnalysis = () => <SiteChecklistPage module={houseKeepingModule} spec={houseKeepingChecklist} />;
