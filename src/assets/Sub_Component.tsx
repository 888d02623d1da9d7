import { AssetTree } from './AssetTree';

const lines = [
  ['  Tag No', 'TagNo'],
  ['  Sub Component Name', 'SubComponentName'],
  ['  BarCode', 'tBarCode'],
  ['  SerialNo', 'SerialNo'],
] as const;

/** The components of the current work order's asset. */
export const Sub_Component = () => <AssetTree title="Sub Component" kind="SUBCOMPONENT" lines={lines} />;
