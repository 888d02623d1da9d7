/*
 * Holds the asset requests for details, component trees, history and condition reports, together
 * with their row types. The lookups go through commonSelect with a kind and numbered slots. The
 * history and the report are sent as positional records, in which the place of a value is all that
 * identifies it.
 */
import { readStored } from '@/platform/storage';
import { commonSelect, positional, post, type Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { hasValue } from '@/shell/store/compare';
import type { AssetDetailRow, Id, Value } from '@/shell/store/records';

export const assetDetails = (code: string): Promise<Answer<AssetDetailRow>> => commonSelect('ASSETDETAILS', { p6: code });

/** An asset's components, or its parent assets. */
export type AssetTreeKind = 'SUBCOMPONENT' | 'MAINASSET';
export type AssetTreeRow = Readonly<Record<string, Value>>;

/**
 * An id that hasValue rejects is sent as null, so the different forms of a missing id look the
 * same to the server.
 */
export const assetTree = (kind: AssetTreeKind, asset: Id): Promise<Answer<AssetTreeRow>> =>
  commonSelect(kind, { p1: hasValue(asset) ? asset : null });

export type AssetWorkOrderRow = {
  WorkOrderNo: string;
  WorkOrderDateTime: string | null;
  ContractName: string | null;
  WoType: string | null;
  StageName: string | null;
  TechRemarks: string | null;
};

export type AssetHistoryKind = 'ASSETPPM' | 'ASSETBDM' | 'ASSETMANPOWER' | 'ASSETCOST' | 'AssetListOfWorkOrder' | 'AssetPPMUpComming';

/** The first ten rows of one section of an asset's history in the current year. */
export async function LoadAssetHistory<Row>(kind: AssetHistoryKind, assetId: Id): Promise<Answer<Row>> {
  // The order is the contract here: year, asset, an unused slot, page 1, ten rows and the kind,
  // followed by the two stored ids. The null must stay, or the later values would move up one
  // place.
  const slots = [String(new Date().getFullYear()), assetId, null, 1, 10, kind];
  return post('FPC1S3/', { data: positional([...slots, await readStored('UserGroupID'), await readStored('UserID')]) });
}

export const assetWorkOrders = (assetId: Id): Promise<Answer<AssetWorkOrderRow>> => LoadAssetHistory('AssetListOfWorkOrder', assetId);

export type AssetFeedback = {
  hasCondition: boolean;
  condition: string;
  replace: boolean;
  replacement: string;
  hasImpact: boolean;
  impact: string;
  safety: string;
};

/** Saves a technician's report on an asset's condition. */
export async function saveAssetFeedback(assetId: Id | null, feedback: AssetFeedback): Promise<Answer<unknown>> {
  const user = await readStored('UserID');
  // Taken once, so that both time slots of the record hold the same moment.
  const now = formatDateTime();
  const { condition, replacement, impact, safety } = feedback;
  // Turns the flags into 1 or 0: true, false, true gives [1, 0, 1]. The names on the left must
  // keep the order of the array on the right.
  const [hasCondition, replace, hasImpact] = [feedback.hasCondition, feedback.replace, feedback.hasImpact].map(Number);
  const entries = [condition, replace, replacement, hasImpact, impact, safety];
  // Every literal holds a place, so nothing can be inserted or left out without shifting the rest.
  // Note that hasCondition comes well after its text, whereas the other two flags stand directly
  // before theirs.
  const record = positional([0, '', ...entries, 1, false, null, hasCondition, assetId, user, true, false, user, now, user, now]);
  return post('FP1833S1/', { data: [record] }, { headers: 'session' });
}
