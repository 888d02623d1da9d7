/*
 * Turns the last scanned code into asset records in the store, and later swaps a corrected record
 * into them. Both functions write AssetDetailsSingleData, which a load fills with the first row at
 * most, and Assetdatas, which it fills with all rows of the answer.
 */
import { failureText, showToast, toastFailure } from '@/shell/dialogs';
import { cdispatch, getState } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { AssetDetailRow } from '@/shell/store/records';

import { assetDetails } from './requests';

/** Loads the asset of the last scanned code into the store, and returns it if found. */
export async function loadScannedAsset(setFailure: (message: string | undefined) => void): Promise<AssetDetailRow | undefined> {
  const code = getState().Scanresult;
  const answer = await assetDetails(code);
  // The code may have changed during the request. The answer then belongs to an older scan and is
  // dropped before it touches the failure text or the records.
  if (getState().Scanresult !== code) return undefined;
  setFailure(answer.ok ? undefined : failureText(answer));
  if (!answer.ok) {
    // A failed load leaves the stored records alone; the toast is added only when there are some.
    if (getState().Assetdatas.length > 0) toastFailure(answer);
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

/** Shows the corrected asset, unless another one has been scanned since. */
export function showCorrected(asset: AssetDetailRow): void {
  // Replaces rows in place and never adds one, so empty lists stay empty.
  const correct = (rows: readonly AssetDetailRow[]) => rows.map((row) => (sameId(row.AssetIDPK, asset.AssetIDPK) ? asset : row));
  cdispatch({ type: 'AssetDetailsSingleData', payload: correct(getState().AssetDetailsSingleData) });
  cdispatch({ type: 'Assetdatas', payload: correct(getState().Assetdatas) });
}
