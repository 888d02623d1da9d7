import { unsent } from '@/capture/currentWork/pending';
import { alert, confirm, noAnswer, showToast, toastFailure } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';
import { cdispatch, getState } from '@/shell/store';
import { isPositive } from '@/shell/store/compare';
import type { ScannedAsset, WorkOrderRow } from '@/shell/store/records';
import { NewReloadToken } from '@/shell/store/reloadToken';
import { alertAssetFailure, analysisQueue, assetChange } from '@/workorders/assetChange';

import { changeAsset, validateAsset } from './requests';
import { decideValidation, type Decision } from './scanDecision';

const goOn = { step: 'open', route: 'BdmAnalysis', params: { IsAssetdata: true } } as const;

function showAsset(asset: ScannedAsset | undefined) {
  cdispatch({ type: 'WOStatusType', payload: '2' });
  cdispatch({ type: 'ScannedAssetData', payload: asset ? [asset] : [] });
  cdispatch({ type: 'Complaint_AssetID', payload: asset?.AssetIDPK ?? '0' });
}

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

/** The user has left the scanner. The list is reloaded because its row still has the old asset. */
function reportLateChange(workOrder: WorkOrderRow | undefined) {
  cdispatch({ type: 'WorkOrderReloaded', payload: NewReloadToken() });
  showToast(`The asset of workorder ${workOrder?.ComplaintNo ?? ''} was changed`);
}

/**
 * Assigns the scanned asset to a breakdown work order. A refusal is reported, and work continues with the existing asset.
 * A change that may be stored stays in the work order's queue, and the scanner stays open. `isOpen` says whether it still is.
 */
export async function takeAsset(
  workOrder: WorkOrderRow | undefined,
  code: string,
  isOpen: () => boolean,
  replaces = false,
): Promise<Decision | undefined> {
  let answer: Answer<ScannedAsset> = unsent(undefined);
  const send = async () => {
    answer = await changeAsset(workOrder, code);
    if (answer.ok && getState().SelectedCCmComplaint[0] === workOrder) showAsset(answer.rows[0]);
    if (answer.ok && !isOpen()) reportLateChange(workOrder);
    return answer;
  };
  const queue = analysisQueue(workOrder);
  await queue.change(assetChange, send, (refusal) => isOpen() || alertAssetFailure(workOrder, refusal));
  if (!isOpen()) return undefined;
  if (answer.ok) {
    if (replaces) forgetFindings();
    return goOn;
  }
  // Going on would show the old asset, which the upload may still replace.
  if (queue.has(assetChange)) return void toastFailure(answer);
  await alert(answer.error || answer.message || 'The asset of this work order was not changed.');
  return { ...goOn, WOStatusType: isPositive(getState().Complaint_AssetID) ? '2' : '1' };
}

/** For a user who goes on without a code: drops a change that got no answer, so that the upload doesn't send it again. */
export const keepAsset = (workOrder: WorkOrderRow | undefined): void => analysisQueue(workOrder).forget(assetChange);

/** Validates a code with the service, then asks the user whether its asset should replace the work order's. */
export async function validateCode(
  workOrder: WorkOrderRow | undefined,
  code: string,
  isOpen: () => boolean,
): Promise<Decision | undefined> {
  const answer = await validateAsset(workOrder, code);
  if (!isOpen()) return undefined;
  if (answer.outcome === 'none') return void showToast(noAnswer);
  const verdict = decideValidation(answer.rows[0]);
  if (verdict === 'accepted') {
    // Repeating the change is harmless, and its response is the only source of the new asset's details.
    const knownCode = (getState().ScannedAssetData[0] ?? workOrder)?.AssetBarcode;
    const isUnconfirmed = analysisQueue(workOrder).has(assetChange);
    // The user had made it a general complaint, and changed their mind.
    const isGeneral = getState().WOStatusType === '1';
    return isUnconfirmed || isGeneral ? takeAsset(workOrder, code, isOpen, isUnconfirmed && String(knownCode) !== code) : goOn;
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
