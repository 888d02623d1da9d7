import { firstScreen, startFields } from './startOfWork';

test.each([
  ['breakdown', 1, '15', 'Scanner', { scanners: 'Bdmlist' }],
  ['breakdown', 1, null, 'BdmAnalysis', { IsAssetdata: false }],
  ['breakdown', 2, 15, 'Scanner', { scanners: 'Bdmlistexec' }],
  ['breakdown', 2, 0, 'BdmExecution', { IsAssetdata: false }],
  ['preventive', 1, 15, 'PPMSiteStatus', undefined],
  ['audit', 1, undefined, 'Scanner', { scanners: 'FAworkorder' }],
  ['houseKeeping', 1, 15, 'HouseKeepingAnalysis', { IsAssetdata: false }],
  ['serviceBased', 1, 15, 'ServiceBasedAnalysis', { IsAssetdata: false }],
] as const)('%s in stage %i with asset %s begins at %s', (mode, stage, AssetID, name, params) => {
  expect(firstScreen(mode, stage, { AssetID })).toEqual({ name, ...(params && { params }) });
});

test('a start is one moment in three forms, and owns no stage record yet', () => {
  const now = new Date(2026, 11, 6, 9, 5, 7);
  const start = { StartedateTime: now, WOStartTime: '2026-12-06 09:05:07', WOStartTimeshow: '06-12-2026 09:05:07', WORKINPROCESSIDPK: '' };
  const written = (...args: Parameters<typeof startFields>) =>
    Object.fromEntries(startFields(...args).map(({ type, payload }) => [type, payload]));
  expect(written('serviceBased', 1, now)).toEqual(start);
  expect(written('breakdown', 2, now)).toEqual({ ...start, BDMTechSign: [], BDMOccuSign: [] });
});
