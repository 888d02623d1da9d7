import { commonSelect } from '@/shell/service';
import { cdispatch, getState } from '@/shell/store';
import type { AssetImageRow, Id } from '@/shell/store/records';

const isNew = (picture: object) => !('FilePath' in picture);

/** Loads an asset's stored pictures, unless another asset is open by then. Unsaved pictures are kept. */
export async function loadAssetImages(assetId: Id): Promise<void> {
  const answer = await commonSelect<AssetImageRow>('ASSETIMAGE', { p6: assetId });
  const isCurrent = getState().AssetDetailsSingleData[0]?.AssetIDPK === assetId;
  if (answer.ok && isCurrent)
    cdispatch({ type: 'AssetDetailsValue', payload: [...answer.rows, ...getState().AssetDetailsValue.filter(isNew)] });
}

/** Discards unsaved pictures. */
export const forgetNewImages = (): void =>
  cdispatch({ type: 'AssetDetailsValue', payload: getState().AssetDetailsValue.filter((picture) => !isNew(picture)) });
