/*
 * Fixes which audit the page works on, claims it and prepares the shared store for it when the
 * page mounts. An audit whose row has a record id counts as resumed, and that same test decides
 * whether its remarks are taken over.
 */
import { useEffectEvent, useLayoutEffect, useState } from 'react';

import { claimFrom } from '@/capture/currentWork/claimFrom';
import { noteStart, useWork } from '@/capture/currentWork/work';
import { cdispatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { resetFields } from '@/shell/store/resetFields';
import { hasUnsentAnswers } from '@/steps/checklist/workChecklist';

import { auditKey, auditorSignature, loadSignature, occupantSignature, selectedAudit } from '../auditWork';
import { restoreOccupantDetails } from '../records/occupantDetails';
import { auditingPath } from '../selectAudits';

/** Claims the selected audit. A new one starts empty, a resumed one with the entries that the service has. */
export function useAuditWork() {
  // Held in state, so a selection that changes later can't swap the audit under an open page. The
  // claim below is kept the same way, or each render would make another.
  const [audit] = useState(selectedAudit);
  const key = auditKey(audit);
  const recordId = audit.RMBDMTechAddonIDPK;
  const [claim] = useState(() => claimFrom({ kind: 'RMBDMWORKINPROCESS', path: auditingPath, key, column: 'BDMWORKINPROCESS' }));
  const work = useWork({ module: 'auditing', key, recordId, claim, areUnsent: hasUnsentAnswers });

  const prepareStore = useEffectEvent(() => {
    // Old entries go first, so that they can't wipe what `restoreOccupantDetails` brings back.
    resetFields(['OccupantDetailsData']);
    reloadOverviews('');
    void restoreOccupantDetails(work, audit);
    loadSignature(auditorSignature);
    loadSignature(occupantSignature);
    // Remarks are filled in on the first start only, since a later mount would overwrite what the
    // auditor has typed. `noteStart` stands first in the condition so that it also runs for a new
    // audit.
    if (noteStart(work) === 'first' && hasValue(recordId)) cdispatch({ type: 'PPMEmpFeedBack', payload: audit.RMTechRemarks ?? '' });
  });
  // A layout effect runs before the screen is painted, so the previous audit's entries don't flash
  // up.
  useLayoutEffect(() => prepareStore(), []);

  return { audit, work, isResumed: hasValue(recordId) };
}
