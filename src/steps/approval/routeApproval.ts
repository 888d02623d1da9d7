/*
 * Decides step by step what a saved document needs: a flow check, an inbox check, then the
 * approver list, whose first row selects the branch. A step that ends the routing returns an
 * `ApprovalResult`, and the later requests are not made. Having nothing to approve counts as ok.
 * Failures are returned without a toast, whereas a missing approval process or hierarchy shows one
 * here.
 */
import { showToast } from '@/shell/dialogs';
import { commonSelect, isInconclusive, type Answer } from '@/shell/service';
import type { Value } from '@/shell/store/records';
import { CommonMessages } from '@/shell/tables/CommonMessages';

import type { ApprovalEnding, ApprovalFailure, ApprovalProcess, ApprovalResult, ApproverRow, DocumentId } from './approvalProcess';
import { LoadApprovers } from './requests';

type FlagRow = Record<string, Value>;

const ended = (outcome: ApprovalEnding): ApprovalResult => ({ ok: true, outcome, error: '', message: '' });

const failed = (outcome: ApprovalFailure, { ok, error, message }: Answer<unknown>): ApprovalResult =>
  // An accepted check without a row has no error text of its own.
  ok
    ? { ok: false, outcome, error: 'The approval could not be checked. Please try again !', message: '' }
    : { ok, outcome, error, message };

/** "unanswered": sent, but without a response. */
export type SheetEnding = 'sent' | 'notSent' | 'unanswered';

/**
 * 'unanswered' has the outcome `notSent` as well; only its error text tells that the request may
 * have arrived.
 */
const sheetResults: Record<SheetEnding, ApprovalResult> = {
  sent: ended('sent'),
  notSent: { ok: false, outcome: 'notSent', error: 'The approval has not been sent yet.', message: '' },
  unanswered: { ok: false, outcome: 'notSent', error: 'The approval is not confirmed. It may have been sent already.', message: '' },
};

/** Undefined when the routing goes on. */
async function CheckApprovalFlow({ flowCheck }: ApprovalProcess, documentId: DocumentId): Promise<ApprovalResult | undefined> {
  if (!flowCheck) return undefined;
  const answer = await commonSelect<FlagRow>(flowCheck.kind, await flowCheck.slots(documentId));
  const [row] = answer.rows;
  if (!answer.ok || !row) return failed('checkFailed', answer);
  // `Number` takes 1 and '1' alike. Null becomes 0 and a missing column NaN, so both end as
  // `noFlow`.
  return Number(row[flowCheck.flag]) === 1 ? undefined : ended('noFlow');
}

async function CheckApprovalInbox({ inboxKind }: ApprovalProcess, documentId: DocumentId): Promise<ApprovalResult | undefined> {
  if (!inboxKind) return undefined;
  const answer = await commonSelect<FlagRow>(inboxKind, { p1: documentId });
  const [row] = answer.rows;
  if (!answer.ok || !row) return failed('checkFailed', answer);
  // Compared as text, so 0 and '0' go on, but null or a missing column ends as `inInbox`.
  // `Number(null)` would be 0 and let the routing continue.
  return String(row.ApprovaInBox) === '0' ? undefined : ended('inInbox');
}

/**
 * Finds out whether a saved document needs an approval, and requests it. `askUser` shows the approvers and resolves with
 * how that ended.
 */
export async function routeApproval(
  process: ApprovalProcess,
  documentId: DocumentId,
  askUser: (approvers: readonly ApproverRow[]) => Promise<SheetEnding>,
): Promise<ApprovalResult> {
  // `??` makes the inbox query only if the flow check returned undefined, so the two run in order
  // and the first ending wins.
  const early = (await CheckApprovalFlow(process, documentId)) ?? (await CheckApprovalInbox(process, documentId));
  if (early) return early;

  const list = await LoadApprovers(process, documentId);
  if (!list.ok) return failed('listFailed', list);
  // An empty list gives undefined, which matches no branch and ends as `noApprovers`.
  const branch = list.rows[0]?.Msg;
  if (branch === 'Approval') return sheetResults[await askUser(list.rows)];
  // Without `sendFinal` this text falls through to the toast below and also ends as `noApprovers`.
  if (branch === 'Final Approval' && process.sendFinal) {
    const answer = await process.sendFinal(process, documentId);
    // Has to come before the plain failure, or an approval that may already be stored would be
    // reported as simply not sent.
    if (isInconclusive(answer)) return sheetResults.unanswered;
    return answer.ok ? ended('finalApproval') : failed('notSent', answer);
  }
  const noHierarchy = branch === 'No Hierarchy';
  showToast(noHierarchy ? CommonMessages.NoHierarchy : CommonMessages.Noapproval, process.toastDuration);
  return ended(noHierarchy ? 'noHierarchy' : 'noApprovers');
}
