import { noAnswer, showToast } from '../shell/dialogs';
import { cdispatch, getState } from '../shell/store';
import type { AssetDetailRow, Id } from '../shell/store/records';
import { assetDetails, assetImages } from './requests';

const isNew = (picture: object) => !('FilePath' in picture);

/** Shows the pictures that the register has of an asset, unless another one is on view by then. New ones stay. */
export async function loadAssetImages(assetId: Id): Promise<void> {
  const answer = await assetImages(assetId);
  const isOnView = getState().AssetDetailsSingleData[0]?.AssetIDPK === assetId;
  if (answer.ok && isOnView)
    cdispatch({ type: 'AssetDetailsValue', payload: [...answer.rows, ...getState().AssetDetailsValue.filter(isNew)] });
}

/** Takes away the pictures that were added and not saved. */
export const forgetNewImages = (): void =>
  cdispatch({ type: 'AssetDetailsValue', payload: getState().AssetDetailsValue.filter((picture) => !isNew(picture)) });

/** Fills the store with the asset of the code that was scanned last, and answers it if there is one. */
export async function loadScannedAsset(): Promise<AssetDetailRow | undefined> {
  const code = getState().Scanresult;
  const answer = await assetDetails(code);
  if (getState().Scanresult !== code) return undefined;
  if (!answer.ok) {
    showToast(answer.outcome === 'none' ? noAnswer : answer.error || answer.message);
    return undefined;
  }
  const asset = answer.rows[0];
  cdispatch({ type: 'AssetDetailsSingleData', payload: asset ? [asset] : [] });
  cdispatch({ type: 'Assetdatas', payload: answer.rows });
  if (!asset) {
    cdispatch({ type: 'AssetDetailsValue', payload: [] });
    showToast('Data Not Available, Please contact your application administrator');
  }
  return asset;
}
