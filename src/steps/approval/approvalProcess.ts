import type { Answer, Slots } from '@/shell/service';
import type { Id } from '@/shell/store/records';

/** The work order or complaint to approve. */
export type DocumentId = Id | null;

export type ApproverRow = { Msg: string | null; UserID: Id; UserName: string | null; HierarchyDetailsIDPK: Id | null };

/** What differs between the kinds of document that can need an approval. */
export type ApprovalProcess = {
  /** Asks whether an approval flow applies: yes when column `flag` is 1. Without it the approvers are loaded at once. */
  flowCheck?: { kind: string; flag: string; slots(documentId: DocumentId): Slots | Promise<Slots> };
  /** A query for the document's id, after the flow check. The routing goes on only when its `ApprovaInBox` is 0. */
  inboxKind?: string;
  /** The process form in the approver list request. */
  listForm: number;
  /** The process form in the approval requests. */
  requestForm: number;
  moduleCode: number;
  initialRemarks: string;
  /** The approver sheet can be closed at any time, not only after sending has failed. */
  closable?: boolean;
  /** Answers "Final Approval": pass `SendFinalApproval`. Without it that counts as no approval process. */
  sendFinal?(process: ApprovalProcess, documentId: DocumentId): Promise<Answer<unknown>>;
  /** Sent beside the approval requests and not awaited: pass `NotifyApprovers`. */
  notify?(approvers: readonly ApproverRow[], documentId: DocumentId): Promise<unknown>;
  toastDuration?: number;
};

export type ApprovalEnding = 'noFlow' | 'inInbox' | 'noApprovers' | 'noHierarchy' | 'sent' | 'finalApproval';

/** "notSent": the user closed the sheet after a failure, or had left the page. */
export type ApprovalFailure = 'checkFailed' | 'listFailed' | 'notSent';

/** For a failure, `error` or `message` says why. Both are empty when there was no answer. */
export type ApprovalResult = ({ ok: true; outcome: ApprovalEnding } | { ok: false; outcome: ApprovalFailure }) & {
  error: string;
  message: string;
};
