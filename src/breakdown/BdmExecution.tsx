/*
 * Builds the repair page and decides where it leads. The signature lives inside `ClosingSection`
 * and is reached through a ref, because both the standby handling and the next button must be able
 * to save it. Moving on runs in a fixed order: save the signature, check the state, then choose
 * the route.
 */
import { useRef, useState } from 'react';

import type { SignatureHandle } from '@/capture/signature/SignatureArea';
import { alert, refuse } from '@/shell/dialogs';
import { openRoute, useParams } from '@/shell/navigation';
import { getState, useFields, useWatch } from '@/shell/store';
import { Card } from '@/shell/widgets/Card';
import { LinkCard } from '@/shell/widgets/LinkCard';
import { AssistedEmployees } from '@/steps/employees/AssistedEmployees';
import { WorkScreen } from '@/steps/standby/WorkScreen';

import { asksForOccupant, executionRefusal } from './closingChecks';
import { ClosingSection } from './ClosingSection';
import { ComplaintTypes } from './ComplaintTypes';
import { executionLists } from './pickLists/lists';
import { StageMedia } from './StageMedia';
import { referenceEntries, useSafetyAndSop } from './stageMenu';
import { useStageStandby } from './stageRecord/useStageStandby';
import { stageTitle } from './stages';
import { useStartValues } from './startValues';
import { useStageWork } from './useStageWork';

/** A breakdown's repair: what was done, and in which condition the site is left. */
export function BdmExecution() {
  const [row] = useFields('SelectedCCmComplaint').SelectedCCmComplaint;
  // Later pages return here with other parameters, or none.
  const [isAssetRelated] = useState(useParams('BdmExecution')?.IsAssetdata ?? false);
  // The `useState` above keeps the first value it was given; this one is asked for on every render
  // and is shared by the start values, standby and media.
  const work = useStageWork('execution');
  useStartValues('execution', work);
  const signature = useRef<SignatureHandle>(null);
  // Resolves without doing anything while no signature area is mounted, since the ref is null
  // then.
  const Signsave = async () => signature.current?.Signsave();
  const standby = useStageStandby('execution', work, Signsave);
  const documents = useSafetyAndSop(work.key);
  // The second list is requested after the first has finished, not beside it; if the first promise
  // rejects, the second is not requested.
  useWatch([], () => documents.load('safety').then(() => documents.load('sop')));

  const nextpage = async () => {
    // Has to finish before the check, which reads the store afresh after this wait and so sees
    // whatever changed during the saving.
    await Signsave();
    if (refuse(executionRefusal(getState()), alert)) return;
    // The occupant's feedback page comes next when the state asks for it; otherwise the upload
    // page follows directly.
    if (asksForOccupant(getState())) openRoute('BDMFeedback', { Exexution: true });
    else openRoute('BDMExecutionUpload');
  };

  return (
    <WorkScreen
      title={stageTitle('execution', row)}
      standby={standby}
      menu={referenceEntries('BDM_Execution', documents.open)}
      onNext={nextpage}
    >
      <Card>
        <ComplaintTypes isAssetRelated={isAssetRelated} />
      </Card>
      <LinkCard
        icon={{ name: 'text-box-search-outline' }}
        title="View Analysis Details"
        onPress={() => openRoute('BdmAnalysisdetails', { stage: 'exeopen' })}
      />
      <ClosingSection lists={executionLists} signature={{ value: '10', ImgCode: '7', ModFormID: 701 }} signatureRef={signature} />
      <StageMedia stage="execution" work={work} />
      <AssistedEmployees mode="BDM" list={{ size: 10 }} />
      {documents.dialog}
    </WorkScreen>
  );
}
