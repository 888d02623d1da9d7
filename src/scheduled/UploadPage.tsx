/*
 * Sums up what was captured for a work order and sends the technician record when the user taps
 * upload. The end time is fixed on opening, while the entries come from the state that useUpload
 * hands over as atTap; workRecordInput joins the two. The result of saveRecord then leads to the
 * success message and the dashboard, or to a failure message. Assisted employees can be sent again
 * before or after the record, as employeeRows.when says.
 */
import { useState } from 'react';

import type { Work } from '@/capture/currentWork/work';
import { useMediaFields } from '@/capture/photos/useMediaFields';
import { alert } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { RefreshSessionToken } from '@/shell/service/token';
import { getState, useFields, useWatch } from '@/shell/store';
import type { State } from '@/shell/store/initialState';
import { reloadOverviews, reloadWorkOrders } from '@/shell/store/reloadOverviews';
import { CommonMessages } from '@/shell/tables/CommonMessages';
import type { EmployeeMode } from '@/steps/employees/employeeForms';
import { reportResentEmployees, resendAssistedEmployees } from '@/steps/employees/resendAssistedEmployees';
import { savedState, uploadRecord } from '@/steps/record/uploadRecord';
import { wholeMinutes } from '@/steps/record/wholeMinutes';
import { toastStepFailure } from '@/steps/upload/runSteps';
import { UploadScreen } from '@/steps/upload/UploadScreen';
import { useUpload } from '@/steps/upload/useUpload';

import type { ScheduledModule } from './scheduledModule';
import type { Captured, Summary } from './summary';
import { useSelectedRow } from './useSelectedRow';
import { stageRecordOf, visitOf, workRecordInput } from './workRecord';

type Props = {
  module: ScheduledModule;
  checklistField: 'CheckListDataCount' | 'HKCheckListDataCount' | 'SBCheckListDataCount';
  signatureField: 'PPMTechSign' | 'HouseKeepingTechSign' | 'ServiceBasedTechSign';
  summary(captured: Captured): Summary;
  /** Set where the assisted employees are saved once more with the record. */
  employeeRows?: { mode: EmployeeMode; when: 'beforeRecord' | 'afterRecord' };
  onUpload?(): void;
  /** Tells the user that the seek did not pass. Default: the toast that the record was already uploaded. */
  onSeekRefused?(): Promise<void>;
  /** Shows the success alert and reloads the screens below, in the module's order. Default: reloads after OK. */
  onSaved?(showSuccess: () => Promise<void>): Promise<void>;
};

async function reloadAfterOk(showSuccess: () => Promise<void>) {
  await showSuccess();
  reloadWorkOrders();
}

/** The record's end time and duration are those of the moment at which the page opened. */
function endOfWork() {
  // One Date serves both values, so the end time and the duration can't fall on different sides of
  // a minute.
  const now = new Date();
  return { endTime: formatDateTime(now), minutes: wholeMinutes(getState().StartedateTime, now) };
}

/** The last page of a scheduled work order: a summary of what was captured, and the upload. */
export function UploadPage(props: Props) {
  const { module, checklistField, signatureField, summary, employeeRows, onUpload } = props;
  const { onSeekRefused, onSaved = reloadAfterOk } = props;
  const { before, after } = module.media.lists;
  const { remarks } = module.fields;
  const row = useSelectedRow();
  const state = useFields('WOStartTimeshow', 'SecondaryEmpList', checklistField, signatureField, remarks);
  const photos = useMediaFields(before.field, after.field);
  // The function itself is passed, so React calls it only for the first render. With a start at
  // 10:00 and the page opened at 10:30, an upload at 10:45 still sends 10:30 and 30 minutes.
  const [end] = useState(endOfWork);
  // Recomputed on each render from the subscribed fields, so the counts follow the store while the
  // minutes stay fixed.
  const { captions, groups } = summary({
    row,
    minutes: end.minutes,
    startTime: state.WOStartTimeshow,
    checkpoints: state[checklistField],
    beforePhotos: photos[before.field].length,
    afterPhotos: photos[after.field].length,
    hasRemarks: state[remarks] !== '',
    isSigned: state[signatureField].length > 0,
    employees: state.SecondaryEmpList.length,
  });

  useWatch([], () => {
    void RefreshSessionToken();
    reloadOverviews('');
  });

  const openDashboard = () => openRoute('Registorcomplaintstatus', { statusid: module.statusid });

  const resendEmployees = (when: 'beforeRecord' | 'afterRecord', work: Work, from: State, user: string | null) => {
    // Without employeeRows the left side is undefined and matches neither moment, so nothing is
    // sent. The user and end time are the ones that the record carries.
    if (employeeRows?.when === when) resendAssistedEmployees(employeeRows.mode, work, from.SecondaryEmpList, { user, time: end.endTime });
  };

  const saveRecord = async (work: Work, atTap: State) => {
    // The visit is fetched once and reused below for the record, the entries and the employees, so
    // that all three agree.
    const visit = await visitOf(work, end.endTime, end.minutes);
    const result = await uploadRecord(work, atTap, {
      record: stageRecordOf(module.record, workRecordInput(module, atTap, visit)),
      // Builds the entries from whichever state it is given, with the visit held constant. A
      // difference between two results therefore comes from the store and not from the clock.
      entriesOf: (from) => {
        const input = workRecordInput(module, from, visit);
        return [input.remarks, input.occupant, input.conditionId];
      },
      onOpen: () => resendEmployees('beforeRecord', work, atTap, visit.userId),
    });
    // Asked only after uploadRecord has settled. The employees then come from the state returned
    // here and not from atTap; without such a state, nothing more is sent.
    const sent = savedState(work);
    if (sent) {
      resendEmployees('afterRecord', work, sent, visit.userId);
      void reportResentEmployees(work);
    }
    // The record's own result goes back unchanged. The employee report is not awaited, so it can't
    // delay it.
    return result;
  };

  const { busy, upload } = useUpload({
    saveRecord,
    // The user may have moved on while onSaved was waiting, so isCurrent is asked after it. Asked
    // earlier, it could let the dashboard open over another page.
    finish: async ({ isCurrent }) => {
      await onSaved(() => alert('Workorder Upload', CommonMessages.Workorderuploaded));
      if (isCurrent()) openDashboard();
    },
    // The module's own message needs both the 'alreadyUploaded' outcome and a handler. Every other
    // case ends in the toast.
    onFailure: (result) => (result.outcome === 'alreadyUploaded' && onSeekRefused ? onSeekRefused() : toastStepFailure(result)),
    onLeave: () => {
      reloadWorkOrders();
      openDashboard();
    },
  });

  const startUpload = () => {
    onUpload?.();
    void upload();
  };

  // Each group's page is taken out and looked up in the module's routes, so tapping a group opens
  // the page where its entries are made.
  return (
    <UploadScreen
      title={module.title(row)}
      captions={captions}
      groups={groups.map(({ page, ...group }) => ({ ...group, onPress: () => openRoute(module.routes[page]) }))}
      busy={busy}
      onUpload={startUpload}
    />
  );
}
