/*
 * Checks the reducer by running lists of actions on a small loaded checklist and comparing the
 * result as one line of text. Further tests cover saved values and remarks, the percentage, and
 * the identity of lines that an action doesn't touch.
 */
import { checklistReducer, emptyChecklist, type Checklist, type ChecklistAction } from './checklistReducer';
import type { LineColumns, Verdict } from './line';

const columns: LineColumns = { id: 'Id', name: 'Name', status: 'Status', value: 'Value', remarks: 'Remarks', mandatory: 'Mandatory' };

/** The service counts five lines but sends four. */
const rows = [
  { Id: 1, Status: 0, Mandatory: true, Value: '12', Remarks: 'old', TotalCount: 5 },
  { Id: 2, Status: '1', Mandatory: 1 },
  { Id: 3, Status: 3, Mandatory: true },
  { Id: 4, Status: null, Mandatory: false },
];

/**
 * The ids are turned into strings because toLine stores them so, and the reducer compares with
 * ===.
 */
const answer = (id: number, status: Verdict): ChecklistAction => ({ type: 'answered', id: String(id), status });
const setAll = (status: Verdict): ChecklistAction => ({ type: 'allAnswered', status });
const pick = (id: number, status: number): ChecklistAction => ({ type: 'statusPicked', id: String(id), status: { id: status, name: '' } });
/**
 * Value and remarks are empty by default, so a save without them also tests what emptied inputs
 * do.
 */
const save = (id: number, status: number | string, value = '', remarks = ''): ChecklistAction => ({
  type: 'detailsSaved',
  id: String(id),
  details: { status: { id: status, name: '' }, value, remarks },
});

/**
 * Applies the actions in order, each to the result of the one before, starting from the loaded
 * rows.
 */
const after = (...actions: ChecklistAction[]) =>
  actions.reduce(checklistReducer, checklistReducer(emptyChecklist(columns), { type: 'loaded', rows }));

/**
 * Reads the status from `row`, not from the line, because records are built from it. Number turns
 * null into 0 and '1' into 1, so the untouched rows read 0130.
 */
const summary = ({ lines, doneIds, openIds, percent, bulk }: Checklist) =>
  `statuses ${lines.map(({ row }) => Number(row.Status)).join('')}, done ${doneIds.size}, ${percent}%, open [${[...openIds].join()}], bulk ${bulk}`;

test.each<[string, ChecklistAction[], string]>([
  ['a mandatory line with another status loads as open', [], 'statuses 0130, done 1, 20%, open [1,3], bulk 0'],
  ['Done and Not Done both answer a mandatory line', [answer(1, 1), answer(3, 2)], 'statuses 1120, done 2, 40%, open [], bulk 0'],
  ['Done twice counts once', [answer(4, 1), answer(4, 1)], 'statuses 0131, done 2, 40%, open [1,3], bulk 0'],
  ['Not Done takes a done line out of the count', [answer(2, 2)], 'statuses 0230, done 0, 0%, open [1,3], bulk 0'],
  ['Set All Done is 100% whatever the total', [setAll(1)], 'statuses 1111, done 4, 100%, open [], bulk 1'],
  ['Set All Not Done answers the mandatory lines', [setAll(2)], 'statuses 2222, done 0, 0%, open [], bulk 2'],
  ['a single change ends the bulk status', [setAll(1), answer(2, 2)], 'statuses 1211, done 3, 60%, open [], bulk 0'],
  ['a tap that changes nothing keeps the bulk status', [setAll(1), answer(2, 1)], 'statuses 1111, done 4, 100%, open [], bulk 1'],
  ['any saved status answers a mandatory line', [save(3, 3), save(1, '1')], 'statuses 1130, done 2, 40%, open [], bulk 0'],
  ['saving another status takes a line out of the count', [setAll(1), save(2, 3)], 'statuses 1311, done 3, 60%, open [], bulk 0'],
  ['another status is written when picked, but not counted', [pick(2, 3), pick(1, 4)], 'statuses 4330, done 1, 20%, open [1,3], bulk 0'],
  ['a picked status ends the bulk status', [setAll(1), pick(2, 3)], 'statuses 1311, done 4, 100%, open [], bulk 0'],
  ['a picked Done waits for Save', [pick(1, 1)], 'statuses 0130, done 1, 20%, open [1,3], bulk 0'],
  ['Done after an unsaved pick counts the line once', [pick(2, 3), answer(2, 1)], 'statuses 0130, done 1, 20%, open [1,3], bulk 0'],
])('%s', (_, actions, expected) => {
  expect(summary(after(...actions))).toBe(expected);
});

test('an emptied value keeps the earlier one, emptied remarks are cleared', () => {
  // The empty value leaves '12' in place while 'old' is cleared, and the status '2' is stored as a
  // number.
  expect(after(save(1, '2')).lines[0]).toMatchObject({ isStatusAdded: true, row: { Status: 2, Value: '12', Remarks: '' } });
  // '0' is text, not empty, so it replaces '12'. Set All afterwards changes the status only and
  // keeps value, remarks and the added mark.
  expect(after(save(1, 1, '0', 'new'), setAll(2)).lines[0]).toMatchObject({ isStatusAdded: true, row: { Value: '0', Remarks: 'new' } });
});

test('the percentage is 0 without a total, and exact where it is a whole number', () => {
  // The index serves as a distinct id for each row, since done lines are counted in a set.
  const percent = (done: number, TotalCount?: number) =>
    checklistReducer(emptyChecklist(columns), {
      type: 'loaded',
      rows: Array.from({ length: done }, (_, Id) => ({ Id, Status: 1, TotalCount })),
    }).percent;
  // A missing total and a total of 0 both give 0 instead of a division by zero. The 29 guards the
  // order of the arithmetic: 29 * 100 / 100 is exactly 29, but 29 / 100 * 100 falls just below it,
  // and ProgressCard would cut that to 28%.
  expect([percent(1), percent(1, 0), percent(29, 100)]).toEqual([0, 0, 29]);
});

test('an answer leaves the other lines as they are, so that they are not rendered again', () => {
  // Kept in a variable because a second call of `after` would build new line objects, and no
  // comparison by identity could hold.
  const before = after();
  const { lines } = checklistReducer(before, answer(1, 1));
  expect(lines.map((line, index) => line === before.lines[index])).toEqual([false, true, true, true]);
});
