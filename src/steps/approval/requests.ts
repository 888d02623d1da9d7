/*
 * Posts the requests of an approval: the approver list, the approvals themselves and the mail to
 * the approvers. Ordinary and final approvals share one record builder and one endpoint. Where the
 * user's own id is needed, it is read from storage on each call.
 */
import { readStored } from '@/platform/storage';
import { positional, post } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import type { Id } from '@/shell/store/records';

import type { ApprovalProcess, ApproverRow, DocumentId } from './approvalProcess';

export async function LoadApprovers({ listForm, moduleCode }: ApprovalProcess, documentId: DocumentId) {
  const user = await readStored('UserID');
  // The values are told apart by their place in the array, so their order must stay. The
  // document's id fills two places.
  return post<ApproverRow>('FPC2S3/', { data: positional([listForm, user, documentId, documentId, 0, moduleCode]) });
}

/**
 * Remarks are cleaned here, whatever the caller passes. `?? null` gives a slot a definite null in
 * place of `undefined`.
 */
const requestRecord = (process: ApprovalProcess, documentId: DocumentId, sender: Id | null, approver: ApproverRow, remarks: string) => ({
  p1: sender,
  p2: approver.UserID,
  p3: process.requestForm,
  p4: documentId,
  p5: 0,
  p6: 0,
  p7: 0,
  p8: approver.HierarchyDetailsIDPK ?? null,
  p9: 0,
  p10: cleanText(remarks),
  p11: process.moduleCode,
  p12: '0',
  p13: approver.Msg ?? null,
});

export async function SendApproval(process: ApprovalProcess, documentId: DocumentId, approvers: readonly ApproverRow[], remarks: string) {
  const user = await readStored('UserID');
  // One record per approver, in the order given, but a single request: one answer stands for the
  // whole list.
  return post('FPC3S3/', { data: approvers.map((approver) => requestRecord(process, documentId, user, approver, remarks)) });
}

/** The user is sender and approver at once. The service takes this as a single record, not as a list. */
export async function SendFinalApproval(process: ApprovalProcess, documentId: DocumentId) {
  const user = (await readStored('UserID')) ?? '';
  const self = { UserID: user, UserName: null, HierarchyDetailsIDPK: 0, Msg: 'Final Approval' };
  return post('FPC3S3/', { data: requestRecord(process, documentId, user, self, '') });
}

export const NotifyApprovers = (approvers: readonly ApproverRow[], documentId: DocumentId) =>
  post('EmailSettings/', { data: { UserID: approvers.map(({ UserID }) => UserID), ComplaintID: documentId } });
