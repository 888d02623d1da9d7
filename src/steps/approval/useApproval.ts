import { useEffect, useState } from 'react';

import { useIsMounted } from '@/shell/hooks/useIsMounted';

import type { ApprovalProcess, ApprovalResult, ApproverRow, DocumentId } from './approvalProcess';
import type { ApproverSheetProps } from './ApproverSheet';
import { SendApproval } from './requests';
import { routeApproval } from './routeApproval';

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
    new Promise<boolean>((resolve) => {
      if (!isMounted()) return resolve(false);
      setSheet({
        approvers,
        initialRemarks: process.initialRemarks,
        closable: process.closable,
        onSend: (chosen, remarks) => {
          void process.notify?.(chosen, documentId);
          return SendApproval(process, documentId, chosen, remarks);
        },
        onClose: resolve,
      });
    });

  const start = async (process: ApprovalProcess, documentId: DocumentId): Promise<ApprovalResult> => {
    const result = await routeApproval(process, documentId, (approvers) => askUser(process, documentId, approvers));
    setSheet(undefined);
    return result;
  };

  return { start, sheet };
}
