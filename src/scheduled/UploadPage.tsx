import { useState } from 'react';

import { closeWork, type Work } from '@/capture/currentWork/work';
import { usePhotoFields } from '@/capture/photos/usePhotoFields';
import { alert } from '@/shell/dialogs';
import { goBack, openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { RefreshSessionToken } from '@/shell/service/token';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { NewReloadToken } from '@/shell/store/reloadToken';
import { CommonMessages } from '@/shell/tables/CommonMessages';
import type { EmployeeMode } from '@/steps/employees/employeeForms';
import { resendAssistedEmployees } from '@/steps/employees/requests';
import { confirmLeaving } from '@/steps/record/confirmLeaving';
import { uploadEntries } from '@/steps/record/uploadEntries';
import { wholeMinutes } from '@/steps/record/wholeMinutes';
import { toastStepFailure, type Step } from '@/steps/upload/runSteps';
import { UploadScreen } from '@/steps/upload/UploadScreen';
import { useUpload } from '@/steps/upload/useUpload';

import type { ScheduledModule } from './scheduledModule';
import type { Captured, Summary } from './summary';
import { useSelectedRow } from './useSelectedRow';
import { readWorkRecord, saveWorkRecord } from './workRecord';

type Props = {
  module: ScheduledModule;
  checklistField: 'CheckListDataCount' | 'HKCheckListDataCount' | 'SBCheckListDataCount';
  signatureField: 'PPMTechSign' | 'HouseKeepingTechSign' | 'ServiceBasedTechSign';
  summary(captured: Captured): Summary;
  /** Set where the assisted employees are saved once more after the record. */
  resendsEmployees?: EmployeeMode;
  onUpload?(): void;
  /** Tells the user that the seek did not pass. Default: the toast that the record was already uploaded. */
  onSeekRefused?(): Promise<void>;
  /** Shows the success alert and reloads the screens below, in the module's order. Default: reloads after OK. */
  onSaved?(showSuccess: () => Promise<void>): Promise<void>;
};

const reloadLists = () => cdispatch({ type: 'WorkOrderReloaded', payload: NewReloadToken() });

async function reloadAfterOk(showSuccess: () => Promise<void>) {
  await showSuccess();
  reloadLists();
}

/** The record's end time and duration are those of the moment at which the page opened. */
function endOfWork() {
  const now = new Date();
  return { endTime: formatDateTime(now), minutes: wholeMinutes(getState().StartedateTime, now) };
}

/** The last page of a scheduled work order: a summary of what was captured, and the upload. */
export function UploadPage(props: Props) {
  const { module, checklistField, signatureField, summary, resendsEmployees, onUpload } = props;
  const { onSeekRefused, onSaved = reloadAfterOk } = props;
  const { before, after } = module.media.lists;
  const { remarks } = module.fields;
  const row = useSelectedRow();
  const state = useFields('WOStartTimeshow', 'SecondaryEmpList', checklistField, signatureField, remarks);
  const photos = usePhotoFields(before.field, after.field);
  const [end] = useState(endOfWork);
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
  const leave = () => {
    closeWork();
    reloadLists();
    openDashboard();
  };

  const steps = (work: Work): Step[] => {
    onUpload?.();
    const employees = getState().SecondaryEmpList;
    const saveRecord = async () => {
      const input = await readWorkRecord(module, { ...end, recordId: await work.recordId() });
      const entries = [input.remarks, input.occupant, input.conditionId];
      return uploadEntries(work, entries, (onSeekPassed) => saveWorkRecord(module.record, input, onSeekPassed));
    };
    const saveEmployees = async () =>
      resendsEmployees && employees.length > 0 ? resendAssistedEmployees(resendsEmployees, end.endTime, employees) : undefined;
    return [
      { name: 'record', run: saveRecord },
      { name: 'employees', run: saveEmployees },
    ];
  };

  const { busy, upload, isFinished } = useUpload({
    steps,
    finish: async ({ isCurrent }) => {
      await onSaved(() => alert('Workorder Upload', CommonMessages.Workorderuploaded));
      if (isCurrent()) openDashboard();
    },
    onFailure: async (result) => {
      const isSeekRefused = result.outcome === 'alreadyUploaded';
      if (isSeekRefused && onSeekRefused) await onSeekRefused();
      else toastStepFailure(result);
      if (isSeekRefused && (await confirmLeaving())) leave();
    },
  });

  /** Once the record is saved the work order is closed, and its earlier pages could save nothing more. */
  const edit = (openPage: () => void) => (!busy && isFinished('record') ? leave() : openPage());

  return (
    <UploadScreen
      title={module.title(row)}
      captions={captions}
      groups={groups.map(({ page, ...group }) => ({ ...group, onPress: () => edit(() => openRoute(module.routes[page])) }))}
      busy={busy}
      onUpload={() => void upload()}
      onBack={() => edit(goBack)}
    />
  );
}
