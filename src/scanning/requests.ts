/*
 * Builds the scanner's three service requests: two send a work order's id together with a code,
 * and the third asks for the barcode statuses without parameters.
 */
import { commonSelect, type Answer } from '@/shell/service';
import { isPositive } from '@/shell/store/compare';
import type { BarcodeStatusRow, ScannedAsset, WorkOrderRow } from '@/shell/store/records';

import type { AssetValidationRow } from './scanDecision';

/**
 * Without a positive ComplaintIDPK, p1 goes out as null and the code is still sent in p6.
 */
const ofWorkOrder = (workOrder: WorkOrderRow | undefined, code: string) => ({
  p1: isPositive(workOrder?.ComplaintIDPK) ? workOrder?.ComplaintIDPK : null,
  p6: code,
});

export const validateAsset = (workOrder: WorkOrderRow | undefined, code: string): Promise<Answer<AssetValidationRow>> =>
  commonSelect('ASSETVALIDATE', ofWorkOrder(workOrder, code));

/** Assigns the asset with this code to a breakdown work order. */
export const changeAsset = (workOrder: WorkOrderRow | undefined, code: string): Promise<Answer<ScannedAsset>> =>
  commonSelect('ASSETCHANGE', ofWorkOrder(workOrder, code), { size: 100 });

export const barcodeStatuses = (): Promise<Answer<BarcodeStatusRow>> => commonSelect('BarCodeStatus');
