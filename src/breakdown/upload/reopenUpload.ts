import { openWork, unfinishedUpload } from '@/capture/currentWork/work';
import { openRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';
import type { Stage } from '@/workorders/breakdownStage';

const pages = { analysis: 'BdmAnalysisUpload', execution: 'BDMExecutionUpload' } as const;

/** Opens the upload page of the selected work order if its upload was left unfinished. Returns whether it was. */
export function reopenUpload(stage: Stage): boolean {
  const key = getState().SelectedCCmComplaint[0]?.ComplaintIDPK ?? '';
  const sent = unfinishedUpload({ module: stage, key });
  if (!sent) return false;
  openWork({ module: stage, key });
  cdispatch({ type: 'SelectedCCmComplaint', payload: sent.SelectedCCmComplaint });
  openRoute(pages[stage]);
  return true;
}
