import { useMediaFields } from '@/capture/photos/useMediaFields';
import { goBack, openRoute } from '@/shell/navigation';
import { useFields } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import { ApproverSheet } from '@/steps/approval/ApproverSheet';
import { UploadScreen } from '@/steps/upload/UploadScreen';

import { stageTitle } from './stages';
import { executionUpload } from './upload/executionUpload';
import { executionFields, executionSummary } from './upload/summaries';
import { useStageUpload } from './upload/useStageUpload';

/** The last page of an execution: what it holds, and its upload. */
export function BDMExecutionUpload() {
  const fields = {
    ...useFields(...executionFields),
    ...useMediaFields('execucardnumvalue', 'execucardnumvalueAfter', 'GetEXecuVideo', 'GetEXecuAudio'),
  };
  const { opened, captions, busy, upload, unlessSaved, sheet } = useStageUpload(executionUpload);
  const [row] = fields.SelectedCCmComplaint;

  const edit = unlessSaved(() => openRoute('BdmExecution', { IsAssetdata: hasValue(row?.AssetBarcode) }));
  const groups = executionSummary(fields, opened).map((group) => ({ ...group, onPress: edit }));

  return (
    <UploadScreen
      title={stageTitle('execution', row)}
      captions={captions}
      groups={groups}
      busy={busy}
      onUpload={upload}
      onBack={unlessSaved(goBack)}
      onBackKey={unlessSaved(() => openRoute('BdmExecution'))}
    >
      {sheet && <ApproverSheet {...sheet} />}
    </UploadScreen>
  );
}
