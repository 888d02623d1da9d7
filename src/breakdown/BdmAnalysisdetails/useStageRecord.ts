/*
 * Runs the requests behind a record page and keeps each answer in its own load state, so one
 * failure does not hide the others. The record, employees, approvals and materials start together;
 * the media have to wait, because their id is a column of the loaded record.
 */
import { accepted, listAttachments } from '@/capture/media/mediaStore';
import { useLoad } from '@/shell/hooks/useLoad';
import { commonSelect, formSelect } from '@/shell/service';
import { useWatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import type { Id, MediaListRow } from '@/shell/store/records';

import type { RecordView, Row } from './recordViews';

/** Loads a stage record and everything shown around it. The requests run side by side. */
export function useStageRecord(view: RecordView, workOrder: Id) {
  const record = useLoad<Row>();
  const media = useLoad<MediaListRow>();
  const employees = useLoad<{ FirstName: string | null }>();
  const approvals = useLoad<Row>();
  const materials = useLoad<Row>();

  const LoadWorkOrderMedia = (row: Row | undefined) => {
    const id = row?.[view.idColumn] as Id | null | undefined;
    // A record without an id, or no record at all, has no attachments to ask for; a ready accepted
    // answer still goes through `load`.
    return media.load(hasValue(id) ? listAttachments(id, view.form) : Promise.resolve(accepted()));
  };
  const LoadStageRecord = async () => {
    const answer = await record.load(formSelect(view.form, view.selectKey, { [view.workOrderSlot]: workOrder }));
    // Not awaited, so this function resolves once the record is there while the media may still be
    // loading. After a failed record the media are not requested.
    if (answer.ok) void LoadWorkOrderMedia(answer.rows[0]);
  };
  const LoadAssistedEmployees = () =>
    employees.load(formSelect(297, 'CCMEmployeeID', { p10: view.employeeStage, p13: '0', p14: '0', p21: workOrder, p22: '1' }));
  const LoadApprovalLog = () => approvals.load(commonSelect('ApprovalLogTavro', { p1: workOrder }));
  const LoadWorkOrderMaterials = () => materials.load(formSelect(310, 'CCMMaterialID', { p30: workOrder }));

  useWatch([], () => Promise.all([LoadStageRecord(), LoadAssistedEmployees(), LoadApprovalLog(), LoadWorkOrderMaterials()]));

  // A part without a failure contributes a plain falsy value, which `Promise.all` accepts. A
  // record that loads on the second try brings its media along.
  const reloadFailed = () =>
    Promise.all([
      record.failure && LoadStageRecord(),
      media.failure && LoadWorkOrderMedia(record.rows[0]),
      employees.failure && LoadAssistedEmployees(),
      approvals.failure && LoadApprovalLog(),
      materials.failure && LoadWorkOrderMaterials(),
    ]);

  return { record, media, employees, approvals, materials, reloadFailed };
}
