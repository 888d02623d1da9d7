import { alert, confirm, toastFailure } from '@/shell/dialogs';
import { isInconclusive } from '@/shell/service';
import { cdispatch, getState } from '@/shell/store';
import { hasValue, isPositive } from '@/shell/store/compare';
import type { ScannedAsset, WorkOrderRow } from '@/shell/store/records';
import { reloadWorkOrders } from '@/shell/store/reloadOverviews';
import { alertAssetFailure, analysisQueue, assetChange, makeGeneral } from '@/workorders/assetChange';

import { changeAsset, validateAsset } from './requests';
import { decideValidation, type Decision } from './scanDecision';

const goOn = { step: 'open', route: 'BdmAnalysis', params: { IsAssetdata: true } } as const;

function showAsset(asset: ScannedAsset | undefined) {
  cdispatch({ type: 'WOStatusType', payload: '2' });
  cdispatch({ type: 'ScannedAssetData', payload: asset ? [asset] : [] });
  cdispatch({ type: 'Complaint_AssetID', payload: asset?.AssetIDPK ?? '0' });
}

/** The asset that the analysis page shows; undefined for a general complaint. */
function shownAsset(workOrder: WorkOrderRow | undefined): ScannedAsset | undefined {
  const { WOStatusType, ScannedAssetData } = getState();
  if (WOStatusType === '1') return undefined;
  const ofRow = isPositive(workOrder?.AssetID) ? ({ ...workOrder, AssetIDPK: workOrder?.AssetID } as ScannedAsset) : undefined;
  return ScannedAssetData[0] ?? ofRow;
}

const knownCode = (workOrder: WorkOrderRow | undefined) => String((getState().ScannedAssetData[0] ?? workOrder)?.AssetBarcode);

/** Clears the values that were chosen for the old asset. */
function forgetFindings() {
  for (const type of ['CCMObservationnames', 'CCMRootcausenames', 'CCMConditionOnArrivalnames', 'CCMComponentsAffectednames'] as const) {
    cdispatch({ type, payload: [] });
  }
  for (const type of [
    'ObservationSearchValue',
    'TypedRootCause',
    'SearchConditionOnArrivaldefault',
    'SearchComponentsAffecteddefault',
  ] as const) {
    cdispatch({ type, payload: '' });
  }
}

/** Assigns the asset that the analysis page shows once more, because the service may hold another one. */
function sendShownAsset(workOrder: WorkOrderRow | undefined): void {
  const asset = shownAsset(workOrder);
  if (asset) showAsset(asset);
  if (asset && !hasValue(asset.AssetBarcode)) {
    analysisQueue(workOrder).forget(assetChange);
    const reason = 'The server may have stored another asset, or none. The old one cannot be assigned again: It has no code.';
    return alertAssetFailure(workOrder, reason);
  }
  // Refused, it stays in the queue too, and the upload asks about it.
  void analysisQueue(workOrder).save(assetChange, async () => {
    const answer = await (asset ? changeAsset(workOrder, String(asset.AssetBarcode)) : makeGeneral(workOrder));
    // A list may have been loaded meanwhile.
    if (answer.ok) reloadWorkOrders();
    return answer;
  });
}

/**
 * For a user who leaves the scanner without a new asset: the work order keeps the one that the analysis page shows.
 * `complaintType` is the one with which the user goes on.
 */
export function keepAsset(workOrder: WorkOrderRow | undefined, complaintType = getState().WOStatusType): void {
  const wasGeneral = getState().WOStatusType === '1';
  cdispatch({ type: 'WOStatusType', payload: complaintType });
  if (analysisQueue(workOrder).has(assetChange) || (wasGeneral && complaintType === '2')) sendShownAsset(workOrder);
}

/**
 * Assigns the scanned asset to a breakdown work order. A refusal is reported, and work continues with the existing asset.
 * Without an answer the scanner stays open, and the change stays in the queue until another one replaces it.
 */
export async function takeAsset(
  workOrder: WorkOrderRow | undefined,
  code: string,
  isOpen: () => boolean,
  replaces = false,
): Promise<Decision | undefined> {
  const queue = analysisQueue(workOrder);
  const mayHoldAnother = queue.has(assetChange);
  const send = () => changeAsset(workOrder, code);
  const answer = await queue.change(assetChange, send, () => {});
  // A late answer must not show this asset for another work order.
  if (getState().SelectedCCmComplaint[0] !== workOrder) return undefined;
  // Unanswered, or replaced by a later change
  if (queue.has(assetChange)) return isOpen() ? void toastFailure(answer) : undefined;
  if (answer.ok) {
    showAsset(answer.rows[0] as ScannedAsset | undefined);
    if (replaces) forgetFindings();
  } else {
    if (mayHoldAnother) sendShownAsset(workOrder);
    await alert(answer.error || answer.message || 'The asset of this work order was not changed.');
  }
  return goOn;
}

/** Validates a code with the service, then asks the user whether its asset should replace the work order's. */
export async function validateCode(
  workOrder: WorkOrderRow | undefined,
  code: string,
  isOpen: () => boolean,
): Promise<Decision | undefined> {
  const answer = await validateAsset(workOrder, code);
  if (!isOpen()) return undefined;
  if (isInconclusive(answer)) return void toastFailure(answer);
  const verdict = decideValidation(answer.rows[0]);
  if (verdict === 'accepted') {
    // Repeating the change is harmless, and its response is the only source of the new asset's details.
    const isUnconfirmed = analysisQueue(workOrder).has(assetChange);
    // The user had made it a general complaint, and changed their mind.
    const isGeneral = getState().WOStatusType === '1';
    return isUnconfirmed || isGeneral ? takeAsset(workOrder, code, isOpen, isUnconfirmed && knownCode(workOrder) !== code) : goOn;
  }
  if (verdict === 'refused') {
    const message = answer.rows[0]?.message || answer.error || 'Selected Asset Invalid ';
    return { step: 'refuse', message, byService: true };
  }
  const question = {
    title: 'Alert',
    text: ' Do you want to replace this Asset for this workorder? ',
    yes: 'Ok',
    no: 'Cancel',
    destructive: true,
  };
  return (await confirm(question)) ? takeAsset(workOrder, code, isOpen, true) : undefined;
}
