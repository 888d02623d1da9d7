import type { ModuleScreens } from '@/shell/navigation/routes';

import { AssetDetailsEdit } from './AssetDetailsEdit';
import { Googlemap } from './Googlemap';
import { SelectedAsset } from './SelectedAsset';
import { Sub_Asset } from './Sub_Asset';
import { Sub_Component } from './Sub_Component';

export const screens: ModuleScreens = {
  Sub_Component,
  Sub_Asset,
  SelectedAsset,
  AssetDetailsEdit,
  map: Googlemap,
};
