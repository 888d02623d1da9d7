import { format } from 'date-fns/format';

import type { CaptureEntryParams, ScannerParams } from '@/shell/navigation/routes';
import { dayPattern, formatDateTime } from '@/shell/service/dates';
import { isPositive } from '@/shell/store/compare';
import type { WorkOrderRow } from '@/shell/store/records';
import type { StoreAction } from '@/shell/store/reducer';

import type { Stage } from '../breakdownStage';
import type { Mode } from './sheetMode';

type FirstScreen =
  | { name: 'Scanner'; params: ScannerParams }
  | { name: 'BdmAnalysis' | 'BdmExecution' | 'HouseKeepingAnalysis' | 'ServiceBasedAnalysis'; params: CaptureEntryParams }
  | { name: 'PPMSiteStatus'; params?: undefined };

/** Where the work begins: at the asset's code where there is an asset to scan, else on the first capture screen. */
export function firstScreen(mode: Mode, stage: Stage, row: WorkOrderRow): FirstScreen {
  const hasAsset = isPositive(row.AssetID);
  switch (mode) {
    case 'breakdown':
      if (hasAsset) return { name: 'Scanner', params: { scanners: stage === 'analysis' ? 'Bdmlist' : 'Bdmlistexec' } };
      return { name: stage === 'analysis' ? 'BdmAnalysis' : 'BdmExecution', params: { IsAssetdata: false } };
    case 'preventive':
      // The page about the site opens the scanner itself.
      return { name: 'PPMSiteStatus' };
    case 'audit':
      return { name: 'Scanner', params: { scanners: 'FAworkorder' } };
    case 'houseKeeping':
      return { name: 'HouseKeepingAnalysis', params: { IsAssetdata: false } };
    case 'serviceBased':
      return { name: 'ServiceBasedAnalysis', params: { IsAssetdata: false } };
  }
}

/** What the store holds of a start. The id of the stage record comes with the claim of the first capture screen. */
export function startFields(mode: Mode, stage: Stage, now: Date): readonly StoreAction[] {
  const start: StoreAction[] = [
    { type: 'StartedateTime', payload: now },
    { type: 'WOStartTime', payload: formatDateTime(now) },
    { type: 'WOStartTimeshow', payload: format(now, `${dayPattern} HH:mm:ss`) },
    { type: 'WORKINPROCESSIDPK', payload: '' },
  ];
  if (mode !== 'breakdown') return start;
  // An asset scanned for another work order must not be taken for this one's.
  start.push({ type: 'ScannedAssetData', payload: [] }, { type: 'WOStatusType', payload: '' });
  if (stage === 'analysis') return start;
  return [...start, { type: 'BDMTechSign', payload: [] }, { type: 'BDMOccuSign', payload: [] }];
}
