import { openWork, unfinishedUpload, type WorkName } from '@/capture/currentWork/work';
import { openRoute } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';
import type { StoreAction } from '@/shell/store/reducer';

/** What an upload page takes from the store besides the entries. */
const shown = [
  'SelectedCCmComplaint',
  'ScannedAssetData',
  'WOStatusType',
  'StartedateTime',
  'WOStartTime',
  'WOStartTimeshow',
  'CheckListDataCount',
  'HKCheckListDataCount',
  'SBCheckListDataCount',
  'FACheckListDataCount',
] as const;

export type UploadRoute =
  | 'BdmAnalysisUpload'
  | 'BDMExecutionUpload'
  | 'PPMUpload'
  | 'HouseKeepingUpload'
  | 'ServiceBasedUpload'
  | 'FAUpload';

/** Opens the upload page of a work order if its upload was left unfinished. Returns whether it was. */
export function reopenUpload(name: WorkName, route: UploadRoute): boolean {
  const sent = unfinishedUpload(name);
  if (!sent) return false;
  openWork(name);
  for (const type of shown) cdispatch({ type, payload: sent[type] } as StoreAction);
  openRoute(route);
  return true;
}
