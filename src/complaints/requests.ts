/*
 * Holds the service requests of ticket entry: the contract lookup, the asset check, the nature
 * flag, the save and the self-assignment. The user's ids are read from storage at the time of the
 * request, so callers don't pass them. The contract lookup goes by `EmployeeID`, while saving and
 * self-assigning go by `UserID`.
 */
import { readStored } from '@/platform/storage';
import { commonSelect, likePattern, post } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import type { Id } from '@/shell/store/records';
import type { TicketAssetRow } from '@/shell/store/rows/complaints';

import { complaintRecord } from './complaintRecord';
import type { Ticket } from './TicketForm/ticket';

export type ContractRow = { ContractIDPK: Id; ContractName: string };

/** The ticket lookups take an empty search as the empty text, not as null. */
export const searchSlot = (search = ''): string => likePattern(search) ?? '';

export const loadContracts = async (search: string | undefined) =>
  commonSelect<ContractRow>('ContractIDPK', { p2: await readStored('EmployeeID'), p6: searchSlot(search) });

export const ValidateTicketAsset = (contract: Id, code: string) =>
  commonSelect<TicketAssetRow>('TAVROASSETVALIDATION', { p1: contract, p6: code });

/** `IsNocMandatory` 0 lets the user type a nature of complaint instead of picking one. */
export const LoadNatureMandatoryFlag = () =>
  post<{ IsNocMandatory?: Id | null }>(
    'FPC31S3/',
    { data: { p1: 0, p2: 0, p3: 'void', p4: 1, p5: 10, p6: 'NOCSELECTMANDATORYCHECKING', p7: '1', p8: '1' } },
    { headers: 'none' },
  );

/**
 * `data` is a list with one record. A repeated call can store a second ticket if the first was
 * saved but its answer got lost.
 */
export const SaveComplaint = async (ticket: Ticket) =>
  post<{ IDPK?: Id | null }>('FP290S1/', { data: [complaintRecord(ticket, await readStored('UserID'), formatDateTime())] });

export const SelfAssignComplaint = async (complaintId: Id) =>
  commonSelect('TAVROEMPINSERT', { p1: await readStored('UserID'), p2: complaintId, p6: '' });
