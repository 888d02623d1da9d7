/*
 * Draws the page on which a technician signs off a started preventive work order as a defect. The
 * footer button checks the sign-off first, passes the upload through afterSigning, and
 * UploadDefect then sends the stage record, the queue and the defect record in that order. The
 * first failure ends the chain and becomes its result. After a success the lists are reloaded and
 * the work order list opens.
 */
import type { Work } from '@/capture/currentWork/work';
import { useSignatureFirst } from '@/capture/signature/useSignatureFirst';
import { signOffRefusal, type SignOff } from '@/scheduled/signOff';
import { SignOffFields } from '@/scheduled/SignOffFields';
import { useSelectedRow } from '@/scheduled/useSelectedRow';
import { stageRecordOf, visitOf, workRecordInput } from '@/scheduled/workRecord';
import { alert, refuse } from '@/shell/dialogs';
import { goBack, openRoute } from '@/shell/navigation';
import { post } from '@/shell/service';
import { getState } from '@/shell/store';
import type { State } from '@/shell/store/initialState';
import { reloadOverviews, reloadWorkOrders } from '@/shell/store/reloadOverviews';
import { Footer } from '@/shell/widgets/Footer';
import { Screen } from '@/shell/widgets/Screen';
import { sendQueue } from '@/steps/record/sendQueue';
import { uploadFailure } from '@/steps/record/uploadRecord';
import { wholeMinutes } from '@/steps/record/wholeMinutes';
import { useUpload } from '@/steps/upload/useUpload';

import { preventiveModule } from './preventiveModule';
import { defectRecord } from './preventiveRecord';
import { technicianSignature } from './technicianSignature';

const signOff: SignOff = { signer: 'Technician', remarksField: 'PPMEmpFeedBack', signature: technicianSignature };

/** It has no seek of its own. The record is updated by its id, so an unanswered save is simply sent again. */
async function UploadDefect(work: Work, state: State) {
  const visit = await visitOf(work, state.WOStartTime, wholeMinutes(state.WOStartTime, new Date()));
  // Built once, so that the stage record and the defect record rest on the same state and the same
  // duration.
  const input = workRecordInput(preventiveModule, state, visit);
  const record = async () => stageRecordOf(preventiveModule.record, input);
  // A null or undefined result means no failure. The queue is therefore sent only after the record
  // went through, and the defect is posted only after both.
  const failed = (await uploadFailure(work, record)) ?? (await sendQueue(work, 'upload'));
  return failed ?? post('FP784S1/', { data: [defectRecord(input)] });
}

/** Closes a started preventive work order as a defect instead of completing it. */
export function PPMDefect() {
  const row = useSelectedRow();
  const [signatureRef, afterSigning] = useSignatureFirst();
  const { busy, upload } = useUpload({
    saveRecord: UploadDefect,
    finish: ({ isCurrent }) => {
      reloadWorkOrders();
      reloadOverviews('uploaded');
      // The user may have moved on during the upload. Only the change of page depends on that; the
      // reloads and the message follow in either case.
      if (isCurrent()) openRoute('PPMListitem', { statusid: 'Ppmworkorder' });
      void alert('Defect Successfully');
    },
  });

  const nextpage = () => {
    // getState reads the fields at the moment of the press, so the check does not depend on what
    // this page last rendered.
    if (!refuse(signOffRefusal(signOff, getState()), alert)) afterSigning(() => void upload());
  };

  return (
    <Screen
      title={preventiveModule.title(row)}
      onBack={() => afterSigning(goBack)}
      footer={<Footer title="Upload" busy={busy} nextBtn={nextpage} />}
    >
      <SignOffFields {...signOff} signatureRef={signatureRef} />
    </Screen>
  );
}
