import { useEffect, useState } from 'react';

import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { isInconclusive } from '@/shell/service';

import type { ApprovalProcess, ApprovalResult, ApproverRow, DocumentId } from './approvalProcess';
import type { ApproverSheetProps } from './ApproverSheet';
import { SendApproval } from './requests';
import { routeApproval, type SheetEnding } from './routeApproval';

/**
 * The approval routing after a save. `start` resolves with how it ended and fits as the last step of an upload; it
 * reports no failure itself. Render `{sheet && <ApproverSheet {...sheet} />}`.
 */
export function useApproval() {
  const [sheet, setSheet] = useState<ApproverSheetProps>();
  const isMounted = useIsMounted();

  // If the page closes under the sheet, the routing must still end.
  useEffect(() => () => sheet?.onClose(false), [sheet]);

  const askUser = (process: ApprovalProcess, documentId: DocumentId, approvers: readonly ApproverRow[]) =>
    new Promise<SheetEnding>((resolve) => {
      if (!isMounted()) return resolve('notSent');
      /** Requests that have had no response so far. */
      let unanswered = 0;
      setSheet({
        approvers,
        initialRemarks: process.initialRemarks,
        closable: process.closable,
        onSend: async (chosen, remarks) => {
          void process.notify?.(chosen, documentId);
          unanswered += 1;
          const answer = await SendApproval(process, documentId, chosen, remarks);
          if (!isInconclusive(answer)) unanswered -= 1;
          return answer;
        },
        onClose: (sent) => resolve(sent ? 'sent' : unanswered > 0 ? 'unanswered' : 'notSent'),
      });
    });

  const start = async (process: ApprovalProcess, documentId: DocumentId): Promise<ApprovalResult> => {
    const result = await routeApproval(process, documentId, (approvers) => askUser(process, documentId, approvers));
    setSheet(undefined);
    return result;
  };

  return { start, sheet };
}
