import { readStored } from '@/platform/storage';
import { post, type Answer } from '@/shell/service';
import type { AssetRegistryRow } from '@/shell/store/rows/assets';

import { selectFromRegistry } from '../assetSelect';

export const LoadAssetPage = async (page: number): Promise<Answer<AssetRegistryRow>> =>
  selectFromRegistry('AssetID', { IsDraft: '0', EmployeeID: await readStored('EmployeeID') }, page, 10);

/** The first 50 assets that match a text. Rows count with any status code but 400. */
export async function SearchAssets(text: string): Promise<Answer<AssetRegistryRow>> {
  const data = {
    SearchInput_varchar: `%${text}%`,
    // The service spells this key with a trailing blank.
    'IDPK_int ': '0',
    IsDraft_bit: '0',
    PageIndex_int: 1,
    PageSize_int: 50,
    UserGroupKey: await readStored('UserGroupID'),
    UserAccessKey: await readStored('UserID'),
  };
  const answer = await post<AssetRegistryRow>('AssetRegistry_Search/', { data });
  return answer.rows.length > 0 && String(answer.code) !== '400' ? { ...answer, ok: true, outcome: 'accepted' } : answer;
}
