import type { WorkOrderRow } from '@/shell/store/records';

import { modeOf, type Mode } from './sheetMode';
import { sheetModel, type User } from './sheetModel';

const technician: User = { IsKVDTech: 'false', EmployeeId: '"1015"' };
const lead: User = { IsKVDTech: 'true', EmployeeId: '1015' };
const unread: User = { IsKVDTech: '', EmployeeId: '1015' };

type Case = [what: string, Mode, WorkOrderRow, User, buttons: readonly string[]];

test.each<Case>([
  ['a new breakdown', 'breakdown', { CCMStageID: 28 }, technician, ['Accept']],
  ['a new breakdown, for a lead', 'breakdown', { CCMStageID: '28' }, lead, ['Accept', 'Reassign']],
  ['a breakdown in progress', 'breakdown', { CCMStageID: '29', AssetID: '15' }, technician, [' Scan & Start']],
  ['a repair without an asset', 'breakdown', { CCMStageID: 13, AssetID: '0' }, technician, [' Start']],
  ['preventive', 'preventive', { AssetID: 15 }, technician, ['Proceed', 'Asset Not Found ?']],
  ['an audit of nobody', 'audit', { EmployeeIDPK: null }, technician, ['Assign to me']],
  ['an audit of nobody, for a lead', 'audit', {}, lead, ['Assign to me', 'Assign to an auditor']],
  ['an audit of nobody, role not read yet', 'audit', {}, unread, []],
  ['an own audit', 'audit', { EmployeeIDPK: 1015 }, technician, ['Start & Scan']],
  ['an own audit, for a lead', 'audit', { EmployeeIDPK: '1015' }, lead, ['Start & Scan', 'Reassign to an auditor']],
  ['an own audit on standby', 'audit', { EmployeeIDPK: 1015, RMCCMStageID: '13' }, lead, ['Start & Scan']],
  ["another auditor's audit", 'audit', { EmployeeIDPK: 1016 }, lead, []],
  ['house keeping', 'houseKeeping', { AssetID: 15 }, technician, [' Scan & Start']],
  ['service based', 'serviceBased', {}, lead, [' Start']],
])('the actions offered for %s', (_what, mode, row, user, buttons) => {
  expect(sheetModel(mode, row, user).actions.map(({ title }) => title)).toEqual(buttons);
});

test('once accepted, a breakdown can be started', () => {
  expect(sheetModel('breakdown', { CCMStageID: 28 }, lead, true).actions).toEqual([{ name: 'start', title: ' Start', kind: 'primary' }]);
});

test('empty lines are hidden in the location block and kept elsewhere', () => {
  const row = { BuildingName: 'Tower A', FloorName: '', SpotName: null, ContractName: null, CCMWoTypeID: '2', AssetTagNo: 'P-2' };
  const { details, fields } = sheetModel('breakdown', row, technician);
  expect(details.map(({ label, value }) => label + value)).toEqual([
    'Contract Code : ',
    'Contract : ',
    'Contract Type : ',
    'Location : ',
    'Building : Tower A',
  ]);
  expect(fields.map(({ title }) => title)).toContain('Asset Tag No');
  expect(sheetModel('breakdown', { ...row, CCMWoTypeID: 1 }, technician).fields.map(({ title }) => title)).not.toContain('Asset Tag No');
});

test.each([
  ['Bdmlist', 'FAlist', 'breakdown'],
  [undefined, 'FAlist', 'audit'],
  ['FAworkorder', 'FAlist', 'audit'],
  ['Ppmworkorder', 'Ppmlist', 'preventive'],
  ['HouseKeepingworkorder', 'HouseKeepinglist', 'houseKeeping'],
  ['ServiceBasedworkorder', 'ServiceBasedlist', 'serviceBased'],
])('a list %s with %s shows the sheet as %s', (title, ExecuText, mode) => expect(modeOf(title, ExecuText)).toBe(mode));
