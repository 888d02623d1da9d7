/*
 * Supplies the shared upload page with what is particular to preventive work: the summary, the
 * signatures to send and the steps after saving. The summary is computed from the captured values
 * alone, while the signatures are read from the store when the upload asks for them.
 */
import { checkpointLine, columnText, remarksLine, workOrderLines, type Captured, type Summary } from '@/scheduled/summary';
import { UploadPage } from '@/scheduled/UploadPage';
import { alert } from '@/shell/dialogs';
import { cdispatch, getState } from '@/shell/store';
import { reloadOverviews, reloadWorkOrders } from '@/shell/store/reloadOverviews';
import { summaryLine } from '@/steps/upload/UploadSummary';

import { preventiveModule } from './preventiveModule';

/**
 * The first argument of summaryLine tells whether the item is present. Two photos taken before the
 * work give "1. 2Before Picture(s) Added", and none gives the second text. The page of each group
 * names the step its lines belong to.
 */
function summary(captured: Captured): Summary {
  const { row, minutes, checkpoints, beforePhotos, afterPhotos, employees } = captured;
  return {
    captions: [`WorkOrder Duration : ${minutes} minutes`],
    groups: [
      {
        title: 'Asset Details:',
        page: 'checklist',
        lines: [
          summaryLine(true, `1.Asset Tag No. : ${columnText(row, 'AssetTagNo')}`),
          summaryLine(true, `2.Barcode/RFID NO : ${columnText(row, 'AssetBarcode')}`),
        ],
      },
      { title: 'Workorder Details :', page: 'checklist', lines: workOrderLines(captured, { number: 'WorkOrder', date: 'WoDateTime' }) },
      {
        title: 'PPM Details :',
        page: 'details',
        lines: [
          summaryLine(beforePhotos > 0, `1. ${beforePhotos}Before Picture(s) Added`, '1. No Before Attend Picture'),
          summaryLine(afterPhotos > 0, `2. ${afterPhotos}After Picture(s) Added`, '2. No After Attend Picture'),
          remarksLine(captured),
          summaryLine(employees > 0, `4. ${employees} Assisted Employee Added`, '4. No Assisted Employee Added'),
          checkpointLine(5, checkpoints),
        ],
      },
    ],
  };
}

function collectSignatures() {
  const { PPMTechSign, PPMOccuSign } = getState();
  // Joins both lists into one, the technician's first. An empty list adds nothing, so a missing
  // occupant signature needs no case of its own.
  cdispatch({ type: 'SignImages', payload: [...PPMTechSign, ...PPMOccuSign] });
}

/**
 * Both reloads are started before the message, so they run while it is open. The returned promise
 * lets the caller wait for the message.
 */
function reloadBeforeAlert(showSuccess: () => Promise<void>) {
  reloadOverviews('uploaded');
  reloadWorkOrders();
  return showSuccess();
}

export const PPMUpload = () => (
  <UploadPage
    module={preventiveModule}
    checklistField="CheckListDataCount"
    signatureField="PPMTechSign"
    summary={summary}
    employeeRows={{ mode: 'PPM', when: 'afterRecord' }}
    onUpload={collectSignatures}
    onSeekRefused={() => alert('Something went wrong try again')}
    onSaved={reloadBeforeAlert}
  />
);
