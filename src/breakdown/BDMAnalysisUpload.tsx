/*
 * Shows a summary of the analysis before its upload and leads back to the page where each group
 * was entered. Editing and going back are wrapped in unlessSaved, and the approver sheet appears
 * when useStageUpload supplies one.
 */
import { useMediaFields } from '@/capture/photos/useMediaFields';
import { goBack, openRoute } from '@/shell/navigation';
import { useFields } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import { ApproverSheet } from '@/steps/approval/ApproverSheet';
import { UploadScreen } from '@/steps/upload/UploadScreen';

import { stageTitle } from './stages';
import { analysisUpload } from './upload/analysisUpload';
import { analysisFields, analysisSummary } from './upload/summaries';
import { useStageUpload } from './upload/useStageUpload';

/** The last page of an analysis: what it holds, and its upload. */
export function BDMAnalysisUpload() {
  const fields = { ...useFields(...analysisFields), ...useMediaFields('cardnumvalue', 'cardnumvalueAfter', 'GetAnaVideo', 'GetAudio') };
  const { captions, busy, upload, unlessSaved, sheet } = useStageUpload(analysisUpload);
  // The row is undefined when no complaint is selected, hence the optional access to its barcode
  // below.
  const [row] = fields.SelectedCCmComplaint;

  const editAnalysis = unlessSaved(() => openRoute('BdmAnalysis', { IsAssetdata: hasValue(row?.AssetBarcode) }));
  const editClosing = unlessSaved(() => openRoute('BDMAnalysis2'));
  // Relies on the order of analysisSummary: groups 0 to 2 open the first analysis page, and those
  // from 3 on open the closing page. A group inserted near the front shifts this boundary.
  const groups = analysisSummary(fields).map((group, index) => ({ ...group, onPress: index < 3 ? editAnalysis : editClosing }));

  return (
    <UploadScreen
      title={stageTitle('analysis', row)}
      captions={captions}
      groups={groups}
      busy={busy}
      onUpload={upload}
      onBack={unlessSaved(goBack)}
    >
      {sheet && <ApproverSheet {...sheet} />}
    </UploadScreen>
  );
}
