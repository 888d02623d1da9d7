/*
 * Builds the service queries behind the material screens, from browsing stock to linking,
 * approving, finishing and issuing a request. Each function maps app data to the service's
 * numbered parameters and leaves errors and retries to its caller.
 */
import { acceptAnyForm, commonSelect, likePattern } from '@/shell/service';
import type { Id, Value, WorkOrderRow } from '@/shell/store/records';
import type { MaterialStockRow } from '@/shell/store/rows/materials';

import type { MaterialOrder } from './materialModule';

export type StockKind = 'ALLSTOCK' | 'WITHSTOCK' | 'WITHOUTSTOCK';

/**
 * `||` also turns an empty or zero key into null, and a preventive row has no `ComplaintIDPK` at
 * all. The search `anvil` is sent as `%anvil%`.
 */
export const LoadMaterialStock = (row: WorkOrderRow | undefined, kind: StockKind, page: number, search = '') =>
  commonSelect<MaterialStockRow>(kind, { p1: row?.ComplaintIDPK || null, p6: likePattern(search) ?? '' }, { page });

export const LoadStoreStock = ({ MaterialIDPK }: MaterialStockRow) =>
  commonSelect<MaterialStockRow>('MATSTORESTOCK', { p1: MaterialIDPK ?? null, p2: '' });

export const LoadRequestLookup = (kind: string) => commonSelect<Record<string, Value>>(kind, { p2: '' });

/**
 * A refusal passes as success here. Whether the link exists shows only in the list of requested
 * materials.
 */
export const LinkMaterialRequest = async ({ module, key }: MaterialOrder, requestId: Id) =>
  acceptAnyForm(await commonSelect(module.linkKind, { p1: key, p2: requestId }));

/** `MRApproval` 1: the request needs no approval. */
export const CheckRequestApproval = (requestId: Id) => commonSelect<{ MRApproval: Value }>('MRAPPROVALINSERT', { p1: requestId, p2: '' });

/** The service takes this one query without the closing slash. */
export const FinishMaterialRequest = ({ key }: MaterialOrder) =>
  commonSelect('TAVROMRINSER', { p1: key, p2: '' }, { path: 'TavroCommonSelect_API' });

/** `MaterialIssueEnable` 0: the request is still waiting for approval. */
export const IssueMaterial = (requestId: Id) => commonSelect<{ MaterialIssueEnable: Value }>('TAVROMATERIALISSUE', { p1: requestId });

export type SLAMaterialRow = { MaterialCode: Value; MaterialName: Value; Quantity: Value; UOM: Value };

export const LoadSLAMaterials = (row: WorkOrderRow | undefined) =>
  commonSelect<SLAMaterialRow>('SLAPMMATERIAL', { p1: row?.PPMCreationAssetIDPK ?? null });
