/*
 * Compares whole records, position by position, with what `complaintRecord` builds. The general
 * ticket supplies a full base record, and the two asset cases list just the positions in which
 * they differ from it. Because the comparison is strict, a position that is added, dropped or
 * undefined fails the test too.
 */
import { complaintRecord } from './complaintRecord';
import { emptyTicket, ticketForAsset, ticketForWorkOrder, type Ticket } from './TicketForm/ticket';

/**
 * A fixed time makes P4, P75 and P77 predictable.
 */
const now = '2026-12-26 09:15:00';
const choice = (id: number) => ({ id, name: `Row ${id}` });
const choices = { complaintType: choice(1), serviceType: choice(11), nature: choice(61), priority: choice(2) };
const place = { LocalityID: 7, BuildingID: 101, FloorID: 10101, SpotID: 1010101, DivisionID: 21, DisciplineID: 211 };

/**
 * The comma, the exclamation mark and the line break in the description all vanish in P8, with no
 * space put in: 'Leak room 4Urgent'.
 */
const general: Ticket = {
  ...emptyTicket,
  ...choices,
  contract: choice(42),
  location: choice(7),
  building: choice(101),
  division: choice(21),
  description: 'Leak, room 4!\nUrgent',
  clientWorkOrderNo: 'CW/17',
  times: { ResponseByTimes: '26-12-2026 10:15:00 AM', AnalysedByTimes: '26-12-2026 13:15:00', FixedByTimes: '27-12-2026 09:15:00' },
};

/** Ten positions a line. */
const generalValues = [
  ['', '', 'CW/17', now, null, null, null, 'Leak room 4Urgent', '', ''],
  ['0', 0, 0, '0', '', '0', '0', '', null, 0],
  ['0', '0', '2026-12-26 10:15:00', '2026-12-26 13:15:00', null, '2026-12-27 09:15:00', null, 0, 0, 0],
  [0, 0, 0, 0, 0, 0, 0, '', 0, '0'],
  [0, '', '', 0, '', '', '', '', '0', null],
  [42, 7, 101, null, null, 2, 21, null, '0', 61],
  ['6', 11, null, '4', '1', 1, null, null, null, null],
  [null, '1', '0', '15', now, '15', now],
].flat();
/**
 * The index starts at 0 and the positions at 1, so the first value of the second row is P11. The
 * last row has seven values, which ends the record at P77.
 */
const generalRecord = Object.fromEntries(generalValues.map((value, index) => [`P${index + 1}`, value]));
/**
 * Tickets made from an asset have no client number, description or times, but they gain a floor, a
 * spot and a discipline.
 */
const prefilled = { P3: '', P8: '', P23: '', P24: '', P26: '', P54: 10101, P55: 1010101, P58: 211, P65: '2' };

test.each<[string, Ticket, object]>([
  ['a general ticket', general, {}],
  ['a ticket for an asset', { ...ticketForAsset({ ...place, ContractIDPK: 42, AssetIDPK: 501 }), ...choices }, { ...prefilled, P69: 501 }],
  [
    'a corrective complaint with a typed nature and no floor',
    {
      ...ticketForWorkOrder({ ...place, FloorID: undefined, ContractID: 42, AssetID: '502', PPMCreationAssetIDPK: 8801 }),
      ...choices,
      nature: { id: '', name: 'Belt worn' },
    },
    { ...prefilled, P3: 8801, P15: 'Belt worn', P54: null, P60: null, P69: '502' },
  ],
])('the record of %s', (_title, ticket, differences) => {
  expect(complaintRecord(ticket, '15', now)).toStrictEqual({ ...generalRecord, ...differences });
});
