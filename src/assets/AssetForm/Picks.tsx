/*
 * Renders the four required pickers of the asset form and turns each choice into a new
 * `AssetChange`, which the parent holds. The list definitions and requests come from
 * `usePickLists`, the rules for dependent fields from `assetChange`. Choosing a floor or a make
 * also requests the list of its spots or models early.
 */
import type { PagedRow } from '@/shell/hooks/pages';
import { LookupField } from '@/shell/lookups/LookupField';
import type { AssetDetailRow, Id } from '@/shell/store/records';
import { Card } from '@/shell/widgets/Card';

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

/**
 * Each parent stands before the field that depends on it, in the order in which the user has to
 * fill them.
 */
const names: readonly PickName[] = ['floor', 'spot', 'make', 'model'];

/** Pickers for an asset's location and type. */
export function Picks({ asset, change, onChange, disabled, marksMissing }: Props) {
  const lists = usePickLists(asset);

  const SelectAssetPick = (name: PickName, row: PagedRow) => {
    const columns = pickLists[name];
    const changed = pick(change, name, { id: row[columns.id] as Id, name: String(row[columns.name]) });
    onChange(changed);
    const next = dependent[name];
    // Must get `changed`: the `change` prop still holds the previous choice here, so its filters
    // would not match those of the later request and the early answer would go unused.
    if (next) lists.askAhead(next, changed);
  };

  return (
    <Card apart>
      {names.map((name) => {
        const { title, id, name: nameColumn } = pickLists[name];
        const chosen = change[name];
        return (
          <LookupField
            key={name}
            name={name}
            label={`${title} *`}
            title={title}
            value={chosen.name}
            placeholder={`Select ${title}`}
            error={marksMissing && chosen.name === '' ? `Select ${title} to update` : ''}
            disabled={disabled}
            ask={(page, search) => lists.ask(name, change, page, search)}
            idColumn={id}
            nameColumn={nameColumn}
            chosen={chosen.id}
            onChoose={(row) => SelectAssetPick(name, row)}
            onClear={() => onChange(clear(change, name))}
            search="service"
            searchPlaceholder="Search..."
            paged
          />
        );
      })}
    </Card>
  );
}
