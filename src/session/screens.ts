/*
 * Maps route names to screen components. `satisfies` checks the map against `ModuleScreens` but
 * keeps its exact keys, whose case may differ from the component's.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { Callapp } from './Callapp';
import { Forgotpassword } from './Forgotpassword';
import { NearByTech } from './NearByTech';
import { NoInternet } from './NoInternet';
import { Profilepage } from './Profilepage';
import { Slider } from './Slider';

export const screens = {
  forgotpassword: Forgotpassword,
  Slider,
  callapp: Callapp,
  Profilepage,
  NearByTech,
  NoInternet,
} satisfies ModuleScreens;
