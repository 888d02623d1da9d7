/*
 * Checks how `newAssetRecord` fills the name, the ids and the contract, each case comparing only
 * the fields it lists in `sent`.
 */
import { initialState } from '@/shell/store/initialState';

import { newAssetRecord } from './newAssetRecord';

// The sample tenant checks the order and the fixed values of all 85 fields.
const ids = {
  PriorityID: 1,
  DivisionID: 2,
  DisciplineID: 3,
  BuildingID: 4,
  FloorID: 5,
  SpotID: 6,
  LocalityID: 7,
  StatusID: 8,
  ConditionID: 9,
  MakeID: 10,
  ModelID: '11',
};
const time = '2026-03-05 07:09:00';

// `PriorityID: 1` is expected as `PriorityID_int: 1`. `ModelID` is a string, so turning ids into
// numbers would fail the second case.
test.each([
  { title: 'the name loses all white space and nothing else', name: ' Pump\t5 / Süd\n', sent: { EquipmentName_varchar: 'Pump5/Süd' } },
  {
    title: 'each id goes into its own field, as the service gave it',
    name: 'Pump',
    sent: Object.fromEntries(Object.entries(ids).map(([field, id]) => [`${field}_int`, id])),
  },
  { title: 'a contract is never sent', name: 'Pump', sent: { ContractID_int: '' } },
])('$title', ({ name, sent }) => {
  expect(newAssetRecord({ name, ids: { ...initialState, ...ids, ContractID: 42 }, user: '15', time })).toMatchObject(sent);
});
