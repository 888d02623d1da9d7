/*
 * Gathers the acknowledgement screens under their route names; `satisfies` checks them against
 * ModuleScreens while keeping the exact type of each entry.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { CAFindClosedWO } from './CAFindClosedWO';
import { CAWOAcknowledgement } from './CAWOAcknowledgement';
import { CAWOLists } from './CAWOLists';
import { CAWOListsDetails } from './CAWOListsDetails';
import { CAWOListsFeedBack } from './CAWOListsFeedBack';

export const screens = { CAFindClosedWO, CAWOAcknowledgement, CAWOLists, CAWOListsDetails, CAWOListsFeedBack } satisfies ModuleScreens;
