import { AssetTree } from './AssetTree';

const lines = [
  ['  Tag No', 'TagNo'],
  ['  Sub Component Name', 'SubComponentName'],
  ['  BarCode', 'tBarCode'],
  ['  SerialNo', 'SerialNo'],
] as const;

/** The parts of the asset of the work order in hand. */
export const Sub_Component = () => <AssetTree title="Sub Component" kind="SUBCOMPONENT" lines={lines} />;
