/** The fixed content of the mock-up pages. */
export const sample = {
  site: 'SITE-01',
  ContractName: 'Sample Contract',
  BuildingName: 'Main Building',
  DivisionName: 'HVAC',
  AssetTagNo: 'AHU-001',
};
