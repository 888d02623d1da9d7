import { isOfToday } from '../breakdown/breakdownList';
import { countOf, modulesOnView } from './openCounts';

test.each([
  ['05-03-2026 09:15:00', '2026-03-05T00:01:00', true],
  ['05-03-2026 09:15:00', '2026-03-05T23:59:00', true],
  ['05-03-2026 09:15:00', '2026-03-04T23:59:00', false],
  ['05-03-2026 09:15:00', '2026-03-06T00:00:00', false],
  ['05-03-2026', '2026-03-05T12:00:00', false],
  [null, '2026-03-05T12:00:00', false],
])('a complaint of %s is one of today at %s: %s', (ComplainedDateTime, now, ofToday) => {
  expect(isOfToday({ ComplainedDateTime }, new Date(now))).toBe(ofToday);
});

const right = (IsTavroRights: unknown) => ({ IsTavroRights: IsTavroRights as boolean });

test.each([
  ['', [], []],
  [1, [right(false), right(false), right('1')], ['preventive', 'breakdown']],
  [1, [right(true), right(true), right(0), right(true)], ['preventive']],
  [1, [right(false)], ['preventive', 'breakdown']],
  [2, [], ['auditing']],
  [3, [], ['houseKeeping']],
  [4, [], ['serviceBased']],
])('the tile %s shows its modules', (tile, rights, modules) => {
  expect(modulesOnView(tile, rights).map(({ id }) => id)).toEqual(modules);
});

test.each([
  [{ ANACount: 12 }, 12],
  [{ ANACount: '12' }, 12],
  [{ ANACount: null }, 0],
  [{ ANACount: '' }, 0],
  [undefined, 0],
])('the count of %j is %s', (row, count) => {
  expect(Number(countOf(row, 'ANACount'))).toBe(count);
});
