import { format } from 'date-fns';

import { readStored } from '../platform/storage';
import { commonSelect, positional, post, type Answer } from '../shell/service';
import { momentText } from '../shell/service/moment';
import { isPositive } from '../shell/store/compare';
import type { AssetDetailRow, BarcodeStatusRow, Id, ScannedAsset, WorkOrderRow } from '../shell/store/records';
import type { AssetValidationRow } from './scanDecision';

const ofWorkOrder = (workOrder: WorkOrderRow | undefined, code: string) => ({
  p1: isPositive(workOrder?.ComplaintIDPK) ? workOrder?.ComplaintIDPK : null,
  p6: code,
});

/** Asks whether a code may be taken for a breakdown work order. */
export const validateAsset = (workOrder: WorkOrderRow | undefined, code: string): Promise<Answer<AssetValidationRow>> =>
  commonSelect('ASSETVALIDATE', ofWorkOrder(workOrder, code));

/** Gives a breakdown work order the asset of a code. */
export const changeAsset = (workOrder: WorkOrderRow | undefined, code: string): Promise<Answer<ScannedAsset>> =>
  commonSelect('ASSETCHANGE', ofWorkOrder(workOrder, code), { size: 100 });

export const barcodeStatuses = (): Promise<Answer<BarcodeStatusRow>> => commonSelect('BarCodeStatus');

export const assetDetails = (code: string): Promise<Answer<AssetDetailRow>> => commonSelect('ASSETDETAILS', { p6: code });

export type AssetWorkOrderRow = {
  WorkOrderNo: string;
  WorkOrderDateTime: string | null;
  ContractName: string | null;
  WoType: string | null;
  StageName: string | null;
  TechRemarks: string | null;
};

/** The first ten work orders of an asset in the current year. */
export async function assetWorkOrders(assetId: Id): Promise<Answer<AssetWorkOrderRow>> {
  const asked = [format(new Date(), 'yyyy'), assetId, null, 1, 10, 'AssetListOfWorkOrder'];
  return post('FPC1S3/', { data: positional([...asked, await readStored('UserGroupID'), await readStored('UserID')]) });
}

export type AssetFeedback = {
  hasCondition: boolean;
  condition: string;
  replace: boolean;
  replacement: string;
  hasImpact: boolean;
  impact: string;
  safety: string;
};

/** Keeps what a technician reports about the condition of an asset. */
export async function saveAssetFeedback(assetId: Id | null, feedback: AssetFeedback): Promise<Answer<unknown>> {
  const user = await readStored('UserID');
  const now = momentText();
  const { condition, replacement, impact, safety } = feedback;
  const [hasCondition, replace, hasImpact] = [feedback.hasCondition, feedback.replace, feedback.hasImpact].map(Number);
  const told = [condition, replace, replacement, hasImpact, impact, safety];
  const record = positional([0, '', ...told, 1, false, null, hasCondition, assetId, user, true, false, user, now, user, now]);
  return post('FP1833S1/', { data: [record] }, { headers: 'session' });
}

/** Where the signed-in employee may work: the first 50 of a kind. */
const sitesOfEmployee = async <Row>(kind: string): Promise<Answer<Row>> =>
  commonSelect(kind, { p2: await readStored('EmployeeID') }, { size: 50 });

export const contracts = () => sitesOfEmployee<{ ContractIDPK: Id; ContractName: string }>('ContractIDPK');
export const localities = () => sitesOfEmployee<{ LocalityIDPK: Id; LocalityName: string }>('LocalityIDPK');
