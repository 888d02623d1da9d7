/*
 * Gathers the incident screens under their route names; `satisfies` checks them while keeping the
 * exact keys.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { Incidentdetails } from './Incidentdetails';
import { IncidentListItem } from './IncidentListItem';
import { IncidentTechdetails } from './IncidentTechdetails';

export const screens = { IncidentListItem, Incidentdetails, IncidentTechdetails } satisfies ModuleScreens;
