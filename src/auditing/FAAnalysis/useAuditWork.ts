import { useEffectEvent, useLayoutEffect, useState } from 'react';

import { claimFrom } from '@/capture/currentWork/claimFrom';
import { useWork } from '@/capture/currentWork/work';
import { cdispatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { resetFields } from '@/shell/store/resetFields';

import { auditKey, auditorSignature, occupantSignature, resetDrawnFlags, restoreSignature, selectedAudit } from '../auditWork';
import { retryOccupantRule } from '../occupantRule';
import { restoreOccupantDetails } from '../records/occupantDetails';
import { answerFields } from '../records/occupantRecord';
import { auditingPath } from '../selectAudits';

/** Claims the selected audit, clears what an earlier work order left, and restores the entries of a resumed audit. */
export function useAuditWork() {
  const [audit] = useState(selectedAudit);
  const key = auditKey(audit);
  const recordId = audit.RMBDMTechAddonIDPK;
  const [claim] = useState(() => claimFrom({ kind: 'RMBDMWORKINPROCESS', path: auditingPath, key, column: 'BDMWORKINPROCESS' }));
  const work = useWork({ module: 'auditing', key, recordId, claim });

  const prepareStore = useEffectEvent(() => {
    resetFields([...answerFields, 'OccupantDetailsData', 'PPMEmpFeedBack', 'checklistimage', 'FATechSign']);
    resetDrawnFlags();
    reloadOverviews('');
    retryOccupantRule();
    void restoreOccupantDetails(work, audit);
    if (!hasValue(recordId)) return;
    cdispatch({ type: 'PPMEmpFeedBack', payload: audit.RMTechRemarks ?? '' });
    restoreSignature(auditorSignature);
    restoreSignature(occupantSignature);
  });
  useLayoutEffect(() => prepareStore(), []);

  return { audit, work, isResumed: hasValue(recordId) };
}
