/*
 * Draws the card for choosing the asset's condition. The preloaded rows fill the lookup, and the
 * chosen row goes into the store, from which the card reads it back.
 */
import { LookupField } from '@/shell/lookups/LookupField';
import { commonSelect } from '@/shell/service';
import { cdispatch, useFields } from '@/shell/store';
import type { AssetConditionRow } from '@/shell/store/rows/preventive';
import { Card } from '@/shell/widgets/Card';

import { usePreloadedRows } from '../usePreloadedRows';

/**
 * Kept outside the component, so that the hook gets the same function on every render.
 */
const LoadAssetConditions = () => commonSelect<AssetConditionRow>('CONDITIONIDPK', {}, { size: 50, keys: { group: null, user: null } });

/** The condition in which the technician leaves the asset. It is sent with the technician record. */
export function AssetCondition() {
  // The field holds a list, and the card reads its first entry. Each choice dispatches a new list
  // of one row. With an empty list, chosen is undefined and the lookup gets neither a name nor an
  // id.
  const [chosen] = useFields('AssetConditionSelectedData').AssetConditionSelectedData;
  const conditions = usePreloadedRows(LoadAssetConditions);
  return (
    <Card>
      <LookupField<AssetConditionRow>
        label="Asset Condition"
        title="Asset Condition"
        placeholder="Select Asset Condition"
        icon={{ name: 'book-outline' }}
        ask={conditions.load}
        cachedRows={conditions.rows}
        idColumn="ConditionIDPK"
        nameColumn="ConditionName"
        value={chosen?.ConditionName}
        chosen={chosen?.ConditionIDPK}
        onChoose={(row) => cdispatch({ type: 'AssetConditionSelectedData', payload: [row] })}
      />
    </Card>
  );
}
