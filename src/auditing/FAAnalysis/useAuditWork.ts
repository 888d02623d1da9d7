import { useEffectEvent, useLayoutEffect, useState } from 'react';

import { claimFrom } from '@/capture/currentWork/claimFrom';
import { useWork } from '@/capture/currentWork/work';
import { LoadWorkOrderMedia } from '@/capture/photos/loadMedia';
import { cdispatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import { resetFields } from '@/shell/store/resetFields';

import { auditKey, auditorSignature, occupantSignature, resetDrawnFlags, selectedAudit } from '../auditWork';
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
    // Makes the later "uploaded" a change.
    cdispatch({ type: 'CCMComplaintReload', payload: '' });
    void restoreOccupantDetails(work, audit);
    if (!hasValue(recordId)) return;
    cdispatch({ type: 'PPMEmpFeedBack', payload: audit.RMTechRemarks ?? '' });
    for (const { ModFormID: form, ImgCode, value } of [auditorSignature, occupantSignature]) {
      void LoadWorkOrderMedia({ form, lists: {}, signatures: { [ImgCode]: value } }, recordId);
    }
  });
  useLayoutEffect(() => prepareStore(), []);

  return { audit, work, isResumed: hasValue(recordId) };
}
