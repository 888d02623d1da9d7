import { firstScreen, startFields } from './startOfWork';

test.each([
  ['breakdown', 'analysis', '15', 'Scanner', { scanners: 'Bdmlist' }],
  ['breakdown', 'analysis', null, 'BdmAnalysis', { IsAssetdata: false }],
  ['breakdown', 'execution', 15, 'Scanner', { scanners: 'Bdmlistexec' }],
  ['breakdown', 'execution', 0, 'BdmExecution', { IsAssetdata: false }],
  ['preventive', 'analysis', 15, 'PPMSiteStatus', undefined],
  ['audit', 'analysis', undefined, 'Scanner', { scanners: 'FAworkorder' }],
  ['houseKeeping', 'analysis', 15, 'HouseKeepingAnalysis', { IsAssetdata: false }],
  ['serviceBased', 'analysis', 15, 'ServiceBasedAnalysis', { IsAssetdata: false }],
] as const)('%s in stage %s with asset %s begins at %s', (mode, stage, AssetID, name, params) => {
  expect(firstScreen(mode, stage, { AssetID })).toEqual({ name, ...(params && { params }) });
});

test('starting stores one time in three formats and clears the stage record id', () => {
  const now = new Date(2026, 11, 6, 9, 5, 7);
  const start = { StartedateTime: now, WOStartTime: '2026-12-06 09:05:07', WOStartTimeshow: '06-12-2026 09:05:07', WORKINPROCESSIDPK: '' };
  const written = (...args: Parameters<typeof startFields>) =>
    Object.fromEntries(startFields(...args).map(({ type, payload }) => [type, payload]));
  expect(written('serviceBased', 'analysis', now)).toEqual(start);
  expect(written('breakdown', 'execution', now)).toEqual({
    ...start,
    BDMTechSign: [],
    BDMOccuSign: [],
    ScannedAssetData: [],
    WOStatusType: '',
  });
});
