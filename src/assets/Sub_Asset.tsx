/*
 * Binds the shared asset tree to the kind `MAINASSET` and to the values it lists.
 */
import { AssetTree } from './AssetTree';

/**
 * `as const` keeps each pair a tuple of literal strings, so the column names are not widened to
 * `string`.
 */
const lines = [
  ['  Asset Barcode', 'AssetBarcode'],
  ['  Asset Tag No', 'AssetTagNo'],
  ['  Division Name', 'DivisionName'],
  ['  Discipline Name', 'DisciplineName'],
  ['  Locality Name', 'LocalityName'],
  ['  Building Name', 'BuildingName'],
  ['  Floor Name', 'FloorName'],
  ['  Spot Name', 'SpotName'],
  ['  Make Name', 'MakeName'],
  ['  Priority Name', 'PriorityName'],
  ['  Condition Name', 'ConditionName'],
  ['  Status Name', 'StatusName'],
] as const;

/** The parent assets of the current work order's asset. */
export const Sub_Asset = () => <AssetTree title="Main Assets" kind="MAINASSET" lines={lines} />;
