import { commonSelect, type Answer, type Slots } from '@/shell/service';
import type { Value } from '@/shell/store/records';
import type { RequestedMaterialRow } from '@/shell/store/rows/materials';

/** How the service tells a breakdown ("1") from a preventive work order ("2"). */
export type MaterialModuleCode = '1' | '2';

/** The first ten materials of a work order's request. No rows in an accepted answer: nothing was requested yet. */
export const loadMaterialRequests = (key: Value, module: MaterialModuleCode, extra: Slots = {}): Promise<Answer<RequestedMaterialRow>> =>
  commonSelect('MATERIALREQSTANDBY', { p1: key ?? '0', p2: module, ...extra });
