import { failureText } from '@/shell/dialogs';
import { commonSelect } from '@/shell/service';
import { cdispatch, getState } from '@/shell/store';
import type { AssetImageRow, Id } from '@/shell/store/records';

const isNew = (picture: object) => !('FilePath' in picture);

/** Loads an asset's stored pictures, unless another asset is open by then. Unsaved pictures are kept. Resolves with a failure's message. */
export async function loadAssetImages(assetId: Id): Promise<string | undefined> {
  const answer = await commonSelect<AssetImageRow>('ASSETIMAGE', { p6: assetId });
  const isCurrent = getState().AssetDetailsSingleData[0]?.AssetIDPK === assetId;
  if (answer.ok && isCurrent)
    cdispatch({ type: 'AssetDetailsValue', payload: [...answer.rows, ...getState().AssetDetailsValue.filter(isNew)] });
  return answer.ok ? undefined : failureText(answer);
}

/** Discards unsaved pictures. */
export const forgetNewImages = (): void =>
  cdispatch({ type: 'AssetDetailsValue', payload: getState().AssetDetailsValue.filter((picture) => !isNew(picture)) });
