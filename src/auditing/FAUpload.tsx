/*
 * Shows what was captured during an audit and sends it when the user taps upload. The store fields
 * feed the summary groups, and each group leads back to the page where its entries are made.
 * useUpload runs the work: it saves the visit record, then calls finish, and both finish and
 * onLeave announce the change so that the screens below reload before the app goes home.
 */
import { useState } from 'react';

import { checkpointLine, workOrderLines } from '@/scheduled/summary';
import { useSelectedRow } from '@/scheduled/useSelectedRow';
import { alert } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { RefreshSessionToken } from '@/shell/service/token';
import { getState, useFields, useWatch } from '@/shell/store';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { CommonMessages } from '@/shell/tables/CommonMessages';
import { uploadRecord } from '@/steps/record/uploadRecord';
import { wholeMinutes } from '@/steps/record/wholeMinutes';
import { UploadScreen } from '@/steps/upload/UploadScreen';
import { summaryLine, type SummaryGroup } from '@/steps/upload/UploadSummary';
import { useUpload } from '@/steps/upload/useUpload';

import { announceSaved, useAuditTitle } from './auditWork';
import { visitRecord } from './records/workDoneRecord';

const openChecklist = () => openRoute('FAAnalysis');

const goHome = () => openRoute('home');

/** The last page of an audit: a summary of what was captured, and the upload. */
export function FAUpload() {
  const title = useAuditTitle();
  const row = useSelectedRow();
  const state = useFields('WOStartTime', 'FACheckListDataCount', 'PPMEmpFeedBack', 'FATechSign');
  // The initializer runs once, so the duration is fixed when the page opens and does not grow with
  // later renders.
  const [minutes] = useState(() => wholeMinutes(getState().StartedateTime, new Date()));

  useWatch([], () => {
    void RefreshSessionToken();
    reloadOverviews('');
  });

  const { busy, upload } = useUpload({
    saveRecord: async (work, atTap) =>
      uploadRecord(work, atTap, { record: await visitRecord(work, atTap), entriesOf: ({ PPMEmpFeedBack }) => PPMEmpFeedBack }),
    finish: async ({ isCurrent }) => {
      // The message is opened but not awaited yet, so the lists are told to reload while it is
      // still on screen.
      const confirmed = alert('Workorder Upload', CommonMessages.Workorderuploaded);
      announceSaved();
      await confirmed;
      // The wait can last as long as the user likes, so the way home is taken only if this upload
      // is still the current one.
      if (isCurrent()) goHome();
    },
    onLeave: () => {
      announceSaved();
      goHome();
    },
  });

  const groups: SummaryGroup[] = [
    {
      title: 'Workorder Details :',
      lines: workOrderLines({ row, startTime: state.WOStartTime }, { number: 'RMComplaintNo', date: 'WoDateTime' }),
      onPress: openChecklist,
    },
    { title: 'Check point(s) :', lines: [checkpointLine(1, state.FACheckListDataCount, 'RMCCMCheckStatusID')], onPress: openChecklist },
    {
      title: 'Auditor Details :',
      lines: [
        summaryLine(state.PPMEmpFeedBack !== '', '1. Auditor Remarks Added', '1. Auditor Remarks not Added'),
        summaryLine(state.FATechSign.length > 0, '2. Auditor Signature Added', '2. Auditor Signature not Added'),
      ],
      onPress: () => openRoute('FADetails'),
    },
  ];

  return (
    <UploadScreen
      title={title}
      captions={[`WorkOrder Duration : ${minutes} minutes`]}
      groups={groups}
      busy={busy}
      onUpload={() => void upload()}
    />
  );
}
