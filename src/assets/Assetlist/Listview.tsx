/*
 * Lists the asset rows found in the store and opens a sheet for the tapped one. The rows come from
 * `AssetListdata`, which the parent fills, while the loading state, failure and refresh arrive as
 * props and pass through to `PagedList`. The list and the sheet are siblings, so the list stays
 * mounted behind it.
 */
import { useState, type ComponentProps } from 'react';
import { Keyboard } from 'react-native';

import { cdispatch, useFields } from '@/shell/store';
import type { AssetRegistryRow } from '@/shell/store/rows/assets';
import { PagedList } from '@/shell/widgets/PagedList';

import { SummaryCard } from '../SummaryCard';
import { AssetSheet } from './AssetSheet';

type Props = Pick<ComponentProps<typeof PagedList>, 'loading' | 'replacing' | 'loadingMore' | 'failure' | 'onRetry' | 'onRefresh'> & {
  /** A new key starts the list scrolled to the top. */
  listKey: string;
  isSearching: boolean;
  /** Requests the next page at the end of the list. */
  callindexvalue?(): void;
};

/** The rows of `AssetListdata`, and the sheet of the tapped one. */
export function Listview({ listKey, isSearching, callindexvalue, ...status }: Props) {
  const { AssetListdata } = useFields('AssetListdata');
  // Holds the row itself, so an open sheet doesn't depend on the row still being in the list after
  // a refresh.
  const [selected, setSelected] = useState<AssetRegistryRow>();

  const open = (asset: AssetRegistryRow) => {
    Keyboard.dismiss();
    // All assets share this one store field for their pictures. It is emptied before the sheet
    // opens, or the previous asset's pictures could show until the new ones arrive.
    cdispatch({ type: 'Assetimages', payload: [] });
    setSelected(asset);
  };

  return (
    <>
      <PagedList
        key={listKey}
        {...status}
        emptyPicture={isSearching ? 'tenant' : 'none'}
        label="Asset list"
        rows={AssetListdata}
        keyOf={({ AssetIDPK }) => String(AssetIDPK)}
        renderRow={(asset) => <AssetRow asset={asset} onPress={() => open(asset)} />}
        onEnd={callindexvalue}
      />
      {selected && <AssetSheet key={selected.AssetIDPK} asset={selected} onClose={() => setSelected(undefined)} />}
    </>
  );
}

/**
 * The spoken label leaves out missing parts: a name 'Pump' and a building 'Block A' without tag or
 * spot give 'Asset Pump, Block A'.
 */
const AssetRow = ({ asset, onPress }: { asset: AssetRegistryRow; onPress(): void }) => (
  <SummaryCard
    picture="no-image"
    name={asset.EquipmentName}
    lines={[asset.AssetTagNo, asset.DivisionName, asset.DisciplineName]}
    values={{
      'Location : ': asset.LocalityName,
      'Building : ': asset.BuildingName,
      'Floor : ': asset.FloorName,
      'Spot : ': asset.SpotName,
    }}
    label={[`Asset ${asset.EquipmentName ?? ''}`, asset.AssetTagNo, asset.BuildingName, asset.SpotName].filter(Boolean).join(', ')}
    onPress={onPress}
  />
);
