import type { ModuleScreens } from '@/shell/navigation/routes';

import { Employeelist } from './Employeelist';

export const screens: ModuleScreens = { Employeelist };
