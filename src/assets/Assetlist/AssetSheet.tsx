/*
 * Shows one asset in a sheet: a fixed list of its columns first, then its pictures. The texts come
 * straight from the row passed in, without a request, while the pictures are loaded by the asset's
 * id.
 */
import { View } from 'react-native';
import { Divider } from 'react-native-paper';

import type { AssetRegistryRow } from '@/shell/store/rows/assets';
import { Gridview } from '@/shell/widgets/Gridview';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';

import { AssetPictures } from './AssetPictures';

/**
 * The order here is the order on the sheet. `keyof` makes the type checker reject a column that
 * the row type doesn't have.
 */
const details: readonly (readonly [title: string, column: keyof AssetRegistryRow])[] = [
  ['Asset Tag No', 'AssetTagNo'],
  ['Equipment Name', 'EquipmentName'],
  ['Division Name', 'DivisionName'],
  ['Discipline Name', 'DisciplineName'],
  ['Priority Name', 'PriorityName'],
  ['Condition Name', 'ConditionName'],
  ['Status Name', 'StatusName'],
  ['Make Name', 'MakeName'],
  ['Model Name', 'ModelName'],
  ['Asset Barcode', 'AssetBarcode'],
  ['Locality Name', 'LocalityName'],
  ['Building Name', 'BuildingName'],
  ['Floor Name', 'FloorName'],
  ['Spot Name', 'SpotName'],
];

export const AssetSheet = ({ asset, onClose }: { asset: AssetRegistryRow; onClose(): void }) => (
  <Sheet title=" Selected Asset Details " onlyByCross onClose={onClose}>
    <Divider />
    <SheetBody>
      <View>
        {details.map(([title, column]) => (
          <Gridview key={column} title={title} specvalue={asset[column]} lines={3} />
        ))}
      </View>
      <AssetPictures assetId={asset.AssetIDPK} />
    </SheetBody>
  </Sheet>
);
