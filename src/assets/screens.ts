/*
 * Collects the asset pages under the route names by which they are opened, the building and spot
 * mock-ups included.
 */
import type { ModuleScreens } from '@/shell/navigation/routes';

import { AssetDetailsEdit } from './AssetDetailsEdit';
import { AssetHistory } from './AssetHistory';
import { Assetlist } from './Assetlist';
import { Googlemap } from './Googlemap';
import { NewAssets } from './NewAssets';
import { NewBuildings } from './samples/NewBuildings';
import { NewSpots } from './samples/NewSpots';
import { SelectedBuildings } from './samples/SelectedBuildings';
import { SelectedAsset } from './SelectedAsset';
import { Sub_Asset } from './Sub_Asset';
import { Sub_Component } from './Sub_Component';

/**
 * The keys are what callers pass to openRoute, so renaming one breaks them; `map` differs from its
 * component's name. `satisfies` checks the shape but keeps the exact keys in the type.
 */
export const screens = {
  Sub_Component,
  Sub_Asset,
  SelectedAsset,
  AssetDetailsEdit,
  map: Googlemap,
  Assetlist,
  NewAssets,
  AssetHistory,
  NewBuildings,
  SelectedBuildings,
  NewSpots,
} satisfies ModuleScreens;
