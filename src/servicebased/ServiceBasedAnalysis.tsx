/*
 * Renders the shared checklist page for service-based work orders, fed with this module's
 * description and checklist specification.
 */
import { SiteChecklistPage } from '@/scheduled/SiteChecklistPage';

import { serviceBasedChecklist } from './serviceBasedChecklist';
import { serviceBasedModule } from './serviceBasedModule';

export const ServiceBasedAnalysis = () => <SiteChecklistPage module={serviceBasedModule} spec={serviceBasedChecklist} />;
