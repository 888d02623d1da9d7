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

/** The first screen: the scanner if there is an asset to scan, otherwise the first capture screen. */
export function firstScreen(mode: Mode, stage: Stage, row: WorkOrderRow): FirstScreen {
  const hasAsset = isPositive(row.AssetID);
  switch (mode) {
    case 'breakdown':
      if (hasAsset) return { name: 'Scanner', params: { scanners: stage === 'analysis' ? 'Bdmlist' : 'Bdmlistexec' } };
      return { name: stage === 'analysis' ? 'BdmAnalysis' : 'BdmExecution', params: { IsAssetdata: false } };
    case 'preventive':
      // The site status page opens the scanner itself.
      return { name: 'PPMSiteStatus' };
    case 'audit':
      return { name: 'Scanner', params: { scanners: 'FAworkorder' } };
    case 'houseKeeping':
      return { name: 'HouseKeepingAnalysis', params: { IsAssetdata: false } };
    case 'serviceBased':
      return { name: 'ServiceBasedAnalysis', params: { IsAssetdata: false } };
  }
}

/** The store fields written when work starts. The stage record id follows with the first capture screen's claim. */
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
