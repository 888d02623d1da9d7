import { commonSelect } from '@/shell/service';
import { cdispatch, getState } from '@/shell/store';
import type { AssetImageRow, Id } from '@/shell/store/records';

const isNew = (picture: object) => !('FilePath' in picture);

/** Shows the pictures that the register has of an asset, unless another one is on view by then. New ones stay. */
export async function loadAssetImages(assetId: Id): Promise<void> {
  const answer = await commonSelect<AssetImageRow>('ASSETIMAGE', { p6: assetId });
  const isCurrent = getState().AssetDetailsSingleData[0]?.AssetIDPK === assetId;
  if (answer.ok && isCurrent)
    cdispatch({ type: 'AssetDetailsValue', payload: [...answer.rows, ...getState().AssetDetailsValue.filter(isNew)] });
}

/** Takes away the pictures that were added and not saved. */
export const forgetNewImages = (): void =>
  cdispatch({ type: 'AssetDetailsValue', payload: getState().AssetDetailsValue.filter((picture) => !isNew(picture)) });
