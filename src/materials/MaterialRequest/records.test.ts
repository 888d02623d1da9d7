/*
 * Pins each slot of the request's header and lines by position. The header cases go through the
 * store and the current order, the line cases through the conversion of a material row with its
 * typed quantity. The ids from 40 to 48 all differ, so swapped slots show up.
 */
import { cdispatch } from '@/shell/store';

import { currentOrder } from '../materialModule';
import { itemOf } from '../Newmaterial/materialRows';
import { MaterialRequestLineRecord, MaterialRequestRecord } from './records';

const time = '2026-03-05 08:00:00';
const author = { user: '15', employee: '1015', time };
const choices = { department: 41, category: 44, store: 45, chargeLedger: 47, costLedger: 48 };
const place = { DivisionID: 40, ContractID: 42, LocalityID: 43 };

// The last column holds just the slots that vary with the module or the row. Without an asset id,
// p31 falls back to '0'.
test.each([
  ['Analyse', { ComplaintIDPK: 7, ComplaintNo: 'BDM/7' }, ['BDM/7', '1', '1', 7, '1', '1']],
  ['Ppmlist', { PPMCreationAssetIDPK: 9, WorkOrder: 'PPM/9' }, ['PPM/9', null, '', 9, '2', '0']],
  ['Ppmlist', { WorkOrder: 'PPM/0' }, ['PPM/0', null, '', '0', '2', '0']],
])('the header of a request (%s, %j)', (stage, row, [p11, p14, p24, p31, p36, p51]) => {
  // Stage and row must be in the store before currentOrder reads them.
  cdispatch({ type: 'ExecuText', payload: stage });
  cdispatch({ type: 'SelectedCCmComplaint', payload: [{ ...row, ...place }] });
  // prettier-ignore
  expect(Object.values(MaterialRequestRecord(currentOrder(), choices, author))).toEqual([
    0, '', time, 'Tavro', '', '', null, null, null, 0,
    p11, null, null, p14, '0', '', 0, null, '', '0',
    '0', null, 0, p24, '0', null, '', '0', 0, null,
    p31, 0, '', '0', null, p36, null, '', '1015', 40,
    41, 42, 43, 44, 45, '', 47, 48, '1', '1',
    p51, '0', '15', time, '15', time,
  ]);
});

// A MaterialIDPK of 0 gives way to MaterialID, here 8002. A typed '0' stays text, while an empty
// quantity becomes the number 0.
test.each([
  ['a catalogue row', { MaterialIDPK: 8001, MATUOMID: 2 }, '2.5', ['2.5', 8001, 2]],
  ['the row of a store location', { MaterialIDPK: 0, MaterialID: 8002, MATUOMID: 1 }, '0', ['0', 8002, 1]],
  ['a row without ids or quantity', {}, '', [0, 0, 0]],
])('the line of %s', (_, ids, typed, [quantity, material, unit]) => {
  const row = { MaterialCode: 'A', MaterialName: 'Belt', CurrentStock: 1, StorageLocation: null, StockStatus: null, ...ids };
  // prettier-ignore
  expect(Object.values(MaterialRequestLineRecord(itemOf(row, typed), 500, author))).toEqual([
    0, null, null, null, null, null, null, null, quantity, null,
    null, quantity, null, '0', '0', '0', '0', '0', null, null,
    null, '0', '0', '0', null, null, 0, null, null, null,
    null, null, null, null, null, '0', null, null, 500, material,
    null, null, null, null, unit, '1', '0', '15', time, '15',
    time,
  ]);
});
