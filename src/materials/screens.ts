/*
 * Maps route names to the material screens; `satisfies` checks the map against `ModuleScreens`
 * without widening the components' own types.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { Employeelist } from './Employeelist';
import { Materiallist } from './Materiallist';
import { MaterialRequest } from './MaterialRequest';
import { Newmaterial } from './Newmaterial';
import { ShowMaterials } from './ShowMaterials';

export const screens = { Employeelist, Materiallist, MaterialRequest, Newmaterial, ShowMaterials } satisfies ModuleScreens;
