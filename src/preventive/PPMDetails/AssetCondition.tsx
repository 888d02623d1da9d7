import { commonSelect } from '@/shell/service';
import { cdispatch, useFields } from '@/shell/store';
import type { AssetConditionRow } from '@/shell/store/rows/preventive';
import { Card } from '@/shell/widgets/Card';

import { PreloadedPickField } from '../PreloadedPickField';
import { usePreloadedRows } from '../usePreloadedRows';

const LoadAssetConditions = () => commonSelect<AssetConditionRow>('CONDITIONIDPK', {}, { size: 50, keys: { group: null, user: null } });

/** The condition in which the technician leaves the asset. It is sent with the technician record. */
export function AssetCondition() {
  const { AssetConditionSelectedData } = useFields('AssetConditionSelectedData');
  const conditions = usePreloadedRows(LoadAssetConditions);
  return (
    <Card>
      <PreloadedPickField
        label="Asset Condition"
        title="Asset Condition"
        placeholder="Select Asset Condition"
        icon={{ name: 'book-outline' }}
        source={conditions}
        idOf={(row) => row.ConditionIDPK ?? ''}
        nameOf={(row) => row.ConditionName}
        chosen={AssetConditionSelectedData[0]}
        onChoose={(row) => cdispatch({ type: 'AssetConditionSelectedData', payload: [row] })}
      />
    </Card>
  );
}
