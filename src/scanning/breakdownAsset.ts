import { unsent } from '@/capture/currentWork/pending';
import { alert, confirm, failureText, noAnswer, showToast, toastFailure } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';
import { cdispatch, getState } from '@/shell/store';
import { hasValue, isPositive, sameId } from '@/shell/store/compare';
import type { ScannedAsset, WorkOrderRow } from '@/shell/store/records';
import { reloadWorkOrders } from '@/shell/store/reloadOverviews';
import { alertAssetFailure, analysisQueue, assetChange, makeGeneral, queuedAsset } from '@/workorders/assetChange';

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

/** Shows the asset that the work order had before a scan. */
function showAgain(asset: ScannedAsset | undefined) {
  if (asset) return showAsset(asset);
  cdispatch({ type: 'WOStatusType', payload: '1' });
  cdispatch({ type: 'ScannedAssetData', payload: [] });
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

/** Queues the assignment of an asset; without one, the work order becomes a general complaint. */
async function sendAsset(
  workOrder: WorkOrderRow | undefined,
  asset: ScannedAsset | undefined,
  onAccepted: () => void,
  onRefused: (refusal: Answer<unknown>) => void,
): Promise<Answer<ScannedAsset>> {
  let answer: Answer<ScannedAsset> = unsent(undefined);
  const send = async () => {
    answer = await (asset ? changeAsset(workOrder, String(asset.AssetBarcode)) : makeGeneral(workOrder));
    // A later change may have replaced this one.
    if (!answer.ok || queuedAsset(workOrder) !== asset) return answer;
    if (asset && sameId(getState().SelectedCCmComplaint[0]?.ComplaintIDPK, workOrder?.ComplaintIDPK)) {
      showAsset(answer.rows[0] ?? (hasValue(asset.AssetIDPK) ? asset : undefined));
    }
    onAccepted();
    return answer;
  };
  await analysisQueue(workOrder).change(assetChange, send, onRefused, asset);
  return answer;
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
  const replacesQueued = analysisQueue(workOrder).has(assetChange);
  const old = shownAsset(workOrder);
  const asset = sameId(old?.AssetBarcode, code) ? old : { AssetBarcode: code, AssetTagNo: 'Not confirmed by the server yet' };
  const reportLateChange = () => {
    if (isOpen()) return;
    reloadWorkOrders();
    showToast(`The asset of workorder ${workOrder?.ComplaintNo ?? ''} was changed`);
  };
  let isRefused = false;
  const takeBack = (refusal: Answer<unknown>) => {
    isRefused = true;
    if (replacesQueued) restoreAsset(workOrder, old);
    if (isOpen()) return;
    if (getState().ScannedAssetData[0] === asset) showAgain(old);
    alertAssetFailure(workOrder, failureText(refusal));
  };
  const answer = await sendAsset(workOrder, asset, reportLateChange, takeBack);
  if (!isOpen()) return undefined;
  if (answer.ok) {
    if (replaces) forgetFindings();
    return goOn;
  }
  // Going on would show the old asset, which the upload may still replace.
  if (!isRefused) return void toastFailure(answer);
  await alert(answer.error || answer.message || 'The asset of this work order was not changed.');
  return goOn;
}

/** Assigns the old asset again, because the service may have stored an unconfirmed change. */
function restoreAsset(workOrder: WorkOrderRow | undefined, old: ScannedAsset | undefined): void {
  const fail = (reason: string) =>
    alertAssetFailure(workOrder, `The server may have assigned the scanned asset. The old one cannot be assigned again: ${reason}`);
  if (!old || hasValue(old.AssetBarcode)) return void sendAsset(workOrder, old, reloadWorkOrders, (refusal) => fail(failureText(refusal)));
  analysisQueue(workOrder).forget(assetChange);
  fail('It has no code.');
}

/** Whether the queue holds another asset than the analysis page shows. */
const isChanging = (workOrder: WorkOrderRow | undefined) =>
  analysisQueue(workOrder).has(assetChange) && !sameId(queuedAsset(workOrder)?.AssetBarcode, shownAsset(workOrder)?.AssetBarcode);

/** For a user who goes on without a code, with the asset that the analysis page shows. */
export function keepAsset(workOrder: WorkOrderRow | undefined): void {
  if (isChanging(workOrder)) restoreAsset(workOrder, shownAsset(workOrder));
}

/** Whether the user has to decide about a scanned asset that the service has not confirmed. */
export const hasOpenScan = (workOrder: WorkOrderRow | undefined): boolean => queuedAsset(workOrder) !== undefined && isChanging(workOrder);

/** For a user who leaves the scanner with an open scan. */
export async function settleScan(workOrder: WorkOrderRow | undefined): Promise<void> {
  const old = shownAsset(workOrder);
  const oldCode = knownCode(workOrder);
  const scanned = queuedAsset(workOrder);
  const keeps = await confirm({
    title: 'Keep the scanned asset?',
    text: `The server has not confirmed ${scanned?.AssetBarcode} yet.\nKeep: it is sent again before the upload.\nUndo: the workorder stays as it was.`,
    yes: 'Keep',
    no: 'Undo',
  });
  if (!keeps) {
    showAgain(old);
    return restoreAsset(workOrder, old);
  }
  // It may have been answered meanwhile.
  if (queuedAsset(workOrder) === scanned) showAsset(scanned);
  if (knownCode(workOrder) !== oldCode) forgetFindings();
}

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
