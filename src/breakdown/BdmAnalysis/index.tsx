/*
 * Puts the first analysis page together from shared hooks and cards. The `work` value from
 * `useStageWork` feeds the start values, the standby handling and the media, and its `key` is the
 * complaint id for the document hooks and the materials card. What the pick lists hold is not
 * passed through this page: the check before moving on reads it from the store.
 */
import { alert, refuse } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { getState, useFields, useWatch } from '@/shell/store';
import { Card } from '@/shell/widgets/Card';
import { AssistedEmployees } from '@/steps/employees/AssistedEmployees';
import { StandbyDialog } from '@/steps/standby/StandbyDialog';
import type { MenuEntry } from '@/steps/standby/WorkMenu';
import { WorkScreen } from '@/steps/standby/WorkScreen';

import { LoadComplaintAttachments } from '../complaintAttachments';
import { analysisLists } from '../pickLists/lists';
import { PickListField } from '../pickLists/PickListField';
import { pickListRefusal } from '../pickLists/rules';
import { StageMedia } from '../StageMedia';
import { referenceEntries, useSafetyAndSop } from '../stageMenu';
import { useStageStandby } from '../stageRecord/useStageStandby';
import { useStatusUpdate } from '../stageRecord/useStatusUpdate';
import { stageTitle } from '../stages';
import { useStartValues } from '../startValues';
import { useStageWork } from '../useStageWork';
import { ComplaintTypeSwitch } from './ComplaintTypeSwitch';
import { RequestedMaterials } from './RequestedMaterials';
import { useDocumentDownload } from './useDocumentDownload';

/** The first page of a breakdown's analysis: what the technician found. */
export function BdmAnalysis() {
  // The selection is a list, and its first entry is the work order shown here; with an empty list
  // `row` is undefined.
  const [row] = useFields('SelectedCCmComplaint').SelectedCCmComplaint;
  const work = useStageWork('analysis');
  useStartValues('analysis', work);
  useWatch([], () => LoadComplaintAttachments(row));
  const standby = useStageStandby('analysis', work);
  // This hook has two ends: `open` goes into the menu below, and `dialog` is rendered last on the
  // page while it is set.
  const status = useStatusUpdate();
  const documents = useSafetyAndSop(work.key);
  const downloadDocument = useDocumentDownload(work.key);

  const menu: MenuEntry[] = [
    { title: 'CheckPoints', icon: { name: 'format-list-checks' }, onPress: () => openRoute('BDMCheckpoints') },
    { title: 'Status', icon: { name: 'message-text-outline' }, onPress: status.open },
    { title: 'Download Documents', icon: { name: 'download-outline' }, onPress: downloadDocument },
    ...referenceEntries('BDM_Analysis', documents.openAndLoad),
  ];

  const nextpage = () => {
    // The state is read at the moment of the tap, so the check sees the latest choices.
    // `analysisLists` also draws the fields below, which keeps the lists shown and the lists
    // checked the same. A truthy result from `refuse` keeps the user on this page.
    if (!refuse(pickListRefusal(analysisLists, getState()), alert)) openRoute('BDMAnalysis2');
  };

  return (
    <WorkScreen title={stageTitle('analysis', row)} standby={standby} menu={menu} onNext={nextpage}>
      <ComplaintTypeSwitch />
      <Card apart>
        {Object.values(analysisLists).map((list) => (
          <PickListField key={list.kind} list={list} />
        ))}
      </Card>
      <StageMedia stage="analysis" work={work} />
      <RequestedMaterials complaintId={work.key} />
      <AssistedEmployees mode="BDM" list={{ path: 'FP297S3', size: 1000 }} />
      {documents.dialog}
      {status.dialog && <StandbyDialog {...status.dialog} />}
    </WorkScreen>
  );
}
