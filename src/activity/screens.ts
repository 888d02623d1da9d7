/*
 * Maps route names to this module's screen components, checked against `ModuleScreens`.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { Activity } from './Activity';
import { ArrivedatSite } from './ArrivedatSite';

export const screens = {
  ArrivedatSite,
  Activity,
} satisfies ModuleScreens;
