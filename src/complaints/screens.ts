/*
 * Maps route names to the complaint screens. The keys double as route names, so renaming a
 * component here renames its route as well.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { Complaintlist } from './Complaintlist';
import { Complaintscan } from './Complaintscan';
import { Request_PPM_Complaint } from './Request_PPM_Complaint';
import { Requestcomplaint } from './Requestcomplaint';
import { Selectcomplaint } from './Selectcomplaint';

export const screens = {
  Selectcomplaint,
  Complaintscan,
  Requestcomplaint,
  Request_PPM_Complaint,
  Complaintlist,
} satisfies ModuleScreens;
