/*
 * Pins how one choice on a ticket changes the others under the general, asset and corrective
 * rules. A filled ticket goes through a pick or a clear, and the fields that then hold the very
 * objects of `emptyTicket` are compared with a table. Further tests feed nature and priority rows
 * through `Fielddata` and then `withPriorityTimes`, the order in which the form gets them. The
 * last one fills an empty ticket step by step to see what `missingChoice` asks for.
 */
import { emptyTicket, missingChoice, type ChoiceName, type Ticket } from './ticket';
import { assetRules, correctiveRules, Fielddata, generalRules, Resetvalues, withPriorityTimes } from './ticketRules';

const rules = { general: generalRules, asset: assetRules, corrective: correctiveRules };
const times = (time: string) => ({ ResponseByTimes: time, AnalysedByTimes: time, FixedByTimes: time });

const names = 'complaintType contract location building floor spot serviceType nature division priority discipline'.split(' ');
/**
 * The ids are the positions 0 to 10, so the complaint type has the id 0, which must not pass for
 * the empty text. The times "old" show later whether a rule has touched the deadlines.
 */
const full: Ticket = { ...emptyTicket, ...Object.fromEntries(names.map((name, id) => [name, { id, name }])), times: times('old') };
/**
 * Compares by identity, not by content, so only a field taken over from `emptyTicket` counts as
 * emptied. The result follows the order of `names` with `times` last, and the expected texts must
 * keep that order.
 */
const emptied = (ticket: Ticket) =>
  ([...names, 'times'] as (keyof Ticket)[]).filter((name) => ticket[name] === emptyTicket[name]).join(' ');

// A clear lists the choice itself too, even where the rules have no entry for it, as with
// `priority`. Clearing `floor` in a general ticket gives "floor spot": the first is the choice
// itself, the second comes from the cascade.
test.each<[keyof typeof rules, 'pick' | 'clear', ChoiceName, string]>([
  ['general', 'pick', 'complaintType', 'nature division priority'],
  ['general', 'pick', 'contract', 'location building floor spot serviceType'],
  ['general', 'pick', 'location', ''],
  ['general', 'pick', 'building', ''],
  ['general', 'pick', 'floor', 'spot'],
  ['general', 'pick', 'division', 'nature'],
  ['general', 'clear', 'complaintType', 'complaintType nature division priority discipline times'],
  ['general', 'clear', 'contract', 'contract location building floor spot serviceType'],
  ['general', 'clear', 'location', 'location building floor spot'],
  ['general', 'clear', 'building', 'building floor spot'],
  ['general', 'clear', 'floor', 'floor spot'],
  ['general', 'clear', 'nature', 'nature division priority discipline times'],
  ['general', 'clear', 'division', 'nature division priority discipline times'],
  ['general', 'clear', 'priority', 'priority'],
  ['asset', 'pick', 'complaintType', ''],
  ['asset', 'clear', 'complaintType', 'complaintType'],
  ['asset', 'clear', 'nature', 'nature priority'],
  ['corrective', 'clear', 'nature', 'nature'],
])('%s ticket: a %s of %s empties [%s]', (kind, event, name, expected) => {
  // The empty row gives the picked choice an undefined id and name in a new object, so a pick
  // never lists itself.
  expect(emptied(event === 'pick' ? Fielddata(full, rules[kind], name, {}) : Resetvalues(full, rules[kind], name))).toBe(expected);
});

test('a typed nature survives the choice of a division', () => {
  // The empty id together with a name marks the nature as typed. In the table above the nature has
  // the id 7, and there the same pick empties it.
  const typed = { ...full, nature: { id: '', name: 'Door sticks' } };
  expect(Fielddata(typed, generalRules, 'division', { DivisionIDPK: 5 }).nature).toEqual(typed.nature);
});

/**
 * Each row carries times named after itself, so the expected time tells which row the deadlines
 * came from.
 */
const nature = { ComplaintNatureIDPK: 61, DivisionID: 21, PriorityID: 3, ...times('nature') };
const high = { PriorityIDPK: 2, ...times('high') };
const low = { PriorityIDPK: 4, ...times('low') };

// In an asset ticket a single row replaces the nature's priority 3 with its own 2. With two rows
// the priority stays 3 and the first row gives the times. A corrective ticket takes only times
// from the rows, and none from the nature, so without rows it keeps "old".
test.each([
  ['asset', [], 3, 'nature'],
  ['asset', [high], 2, 'high'],
  ['asset', [low, high], 3, 'low'],
  ['corrective', [], 3, 'old'],
  ['corrective', [high], 3, 'high'],
] as const)('%s ticket: a nature and the priority rows %j give priority %d and the %s times', (kind, rows, priority, time) => {
  const picked = Fielddata(full, rules[kind], 'nature', nature);
  expect(withPriorityTimes(picked, rules[kind], picked, rows)).toMatchObject({
    division: { id: 21 },
    priority: { id: priority },
    times: times(time),
  });
});

test('late priority rows do not replace a nature or priority picked since', () => {
  const asked = Fielddata(full, generalRules, 'nature', nature);
  // Picking the same nature again gives equal content in a new object, and that alone must make
  // the earlier answer outdated.
  for (const since of [Fielddata(asked, generalRules, 'nature', nature), Fielddata(asked, generalRules, 'priority', low)]) {
    expect(withPriorityTimes(since, generalRules, asked, [high])).toBe(since);
  }
});

test('Submit asks for the mandatory choices in order, and only the priority may not be absent', () => {
  const asked = [];
  let ticket = emptyTicket;
  for (const name of ['complaintType', 'contract', 'location', 'building', 'serviceType', 'nature', 'division', 'priority'] as const) {
    // Asks before the choice is filled in, so each round records the first one still missing.
    asked.push(missingChoice(ticket)?.[1].replace('Select ', ''));
    ticket = { ...ticket, [name]: full[name] };
  }
  expect(asked).toEqual(['Complaint Type', 'Contract', 'Location', 'Building', 'ServiceType', 'ComplaintNature', 'Division', 'Priority']);
  // An undefined division stands for a row without that column and passes, because only the empty
  // text counts as missing there.
  expect(missingChoice({ ...ticket, division: { id: undefined, name: undefined } })).toBeUndefined();
  expect(missingChoice({ ...ticket, priority: { id: null, name: null } })).toEqual(['priority', 'Select Priority']);
});
