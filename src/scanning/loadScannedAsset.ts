import { noAnswer, showToast } from '../shell/dialogs';
import { cdispatch, getState } from '../shell/store';
import type { AssetDetailRow, Id } from '../shell/store/records';
import { assetDetails, assetImages } from './requests';

/** Shows the pictures that the register has of an asset, unless another one is on view by then. */
export async function loadAssetImages(assetId: Id): Promise<void> {
  const answer = await assetImages(assetId);
  const isOnView = getState().AssetDetailsSingleData[0]?.AssetIDPK === assetId;
  if (answer.ok && isOnView) cdispatch({ type: 'AssetDetailsValue', payload: answer.rows });
}

/** Fills the store with the asset of the code that was scanned last, and answers it if there is one. */
export async function loadScannedAsset(): Promise<AssetDetailRow | undefined> {
  const code = getState().Scanresult;
  const answer = await assetDetails(code);
  if (getState().Scanresult !== code) return undefined;
  const asset = answer.rows[0];
  cdispatch({ type: 'AssetDetailsSingleData', payload: asset ? [asset] : [] });
  if (!answer.ok) {
    showToast(answer.outcome === 'none' ? noAnswer : answer.error || answer.message);
    return undefined;
  }
  cdispatch({ type: 'Assetdatas', payload: answer.rows });
  if (asset) void loadAssetImages(asset.AssetIDPK);
  else {
    cdispatch({ type: 'AssetDetailsValue', payload: [] });
    showToast('Data Not Available, Please contact your application administrator');
  }
  return asset;
}
