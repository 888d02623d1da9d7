/*
 * Builds the service requests for finding closed work orders, showing their pictures and
 * submitting their acknowledgement. Counts and list pages take their slots from the same function,
 * so a list is filtered exactly like the count above it.
 */
import { listMedia } from '@/capture/media/mediaStore';
import { readStored } from '@/platform/storage';
import type { PagedRow } from '@/shell/hooks/pages';
import { commonSelect, formSelect, likePattern, type Slots } from '@/shell/service';
import type { Id, Value } from '@/shell/store/records';
import type { AcknowledgeWorkOrderRow, ClosedModule, ClosedWorkOrderSearch } from '@/shell/store/rows/acknowledgement';

import { closedModules } from './closedModules';

export type CountsRow = Record<'CCMSigned' | 'CCMNotSigned' | 'PPMSigned' | 'PPMNotSigned', Value>;

export async function LoadLocationList(kind: 'ContractIDPK' | 'LocalityIDPK', search = '', contract: Id | null = null) {
  return commonSelect<PagedRow>(kind, { p2: await readStored('EmployeeID'), p3: contract, p6: likePattern(search) ?? '' }, { size: 100 });
}

/**
 * An empty or 0 contract or location becomes null. The dates pass through unchanged, so the caller
 * must already have widened them to whole days.
 */
async function searchSlots({ Contract, Location, FromDate, ToDate }: ClosedWorkOrderSearch): Promise<Slots> {
  return { p1: await readStored('EmployeeID'), p4: Contract || null, p5: Location || null, p6: '', p9: FromDate, p10: ToDate };
}

export const LoadAcknowledgeCounts = async (search: ClosedWorkOrderSearch) =>
  commonSelect<CountsRow>('CUSTOMERSIGNCOUNT', await searchSlots(search));

export const LoadAcknowledgeList = async (kind: string, search: ClosedWorkOrderSearch, page: number) =>
  commonSelect<AcknowledgeWorkOrderRow>(kind, await searchSlots(search), { page });

/**
 * listMedia decides which owner the request is made for, and an empty owner is sent as null. The
 * form goes to listMedia as a number but to the service as mediaForm returned it.
 */
export function LoadWorkOrderMedia(module: ClosedModule, row: AcknowledgeWorkOrderRow) {
  const form = closedModules[module].mediaForm(row);
  return listMedia(row.TransactionID ?? '', Number(form), (owner) =>
    formSelect(10, 'AdminImageID', { p14: owner || null, p15: form }, { size: 30, keys: { group: null, user: null } }),
  );
}

export const SubmitAcknowledgement = (slots: Slots) => commonSelect('RATINGUPDATE', slots);
