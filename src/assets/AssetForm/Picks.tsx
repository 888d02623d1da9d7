import { useState } from 'react';

import type { PagedRow } from '@/shell/hooks/pages';
import { LookupSheet } from '@/shell/lookups/LookupSheet';
import { PickField } from '@/shell/lookups/PickField';
import type { AssetDetailRow, Id } from '@/shell/store/records';
import { Card } from '@/shell/widgets/Card';
import { IconButton } from '@/shell/widgets/IconButton';

import { clear, dependent, pick, type AssetChange, type PickName } from './assetChange';
import { pickLists, usePickLists } from './usePickLists';

type Props = {
  asset: AssetDetailRow;
  change: AssetChange;
  onChange(change: AssetChange): void;
  disabled: boolean;
  /** Highlights required fields that are still empty. */
  marksMissing: boolean;
};

const names: readonly PickName[] = ['floor', 'spot', 'make', 'model'];

/** Pickers for an asset's location and type. */
export function Picks({ asset, change, onChange, disabled, marksMissing }: Props) {
  const [picking, setPicking] = useState<PickName>();
  const lists = usePickLists(asset);

  const SelectAssetPick = (name: PickName, row: PagedRow) => {
    const columns = pickLists[name];
    const changed = pick(change, name, { id: row[columns.id] as Id, name: String(row[columns.name]) });
    onChange(changed);
    setPicking(undefined);
    const next = dependent[name];
    if (next) lists.askAhead(next, changed);
  };

  return (
    <Card apart>
      {names.map((name) => {
        const { title } = pickLists[name];
        const isMissing = change[name].name === '';
        return (
          <PickField
            key={name}
            name={name}
            label={`${title} *`}
            value={change[name].name}
            placeholder={`Select ${title}`}
            error={marksMissing && isMissing ? `Select ${title} to update` : ''}
            disabled={disabled}
            open={picking === name}
            onPress={() => setPicking(name)}
            after={
              !isMissing &&
              !disabled && <IconButton icon={{ name: 'close' }} label={`Clear ${title}`} onPress={() => onChange(clear(change, name))} />
            }
          />
        );
      })}
      {picking && (
        <LookupSheet
          title={pickLists[picking].title}
          ask={(page, search) => lists.ask(picking, change, page, search)}
          idColumn={pickLists[picking].id}
          nameColumn={pickLists[picking].name}
          chosen={change[picking].id}
          onChoose={(row) => SelectAssetPick(picking, row)}
          onClose={() => setPicking(undefined)}
          search="service"
          searchPlaceholder="Search..."
          paged
        />
      )}
    </Card>
  );
}
