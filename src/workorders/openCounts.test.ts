import { countOf, visibleModules } from './openCounts';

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
  expect(visibleModules(tile, rights).map(({ id }) => id)).toEqual(modules);
});

test.each([
  [{ ANACount: 12 }, '12'],
  [{ ANACount: '12' }, '12'],
  [{ ANACount: null }, 0],
  [{ ANACount: '' }, 0],
  [undefined, '–'],
])('the count of %j is %s', (row, count) => {
  expect(countOf(row, 'ANACount')).toBe(count);
});
