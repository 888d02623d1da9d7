import { readAnswer } from '../service/answers';
import { askPages, nextPage, initialPages, pagesReducer, type PageEvent, type Pages } from './pages';

const rows = (ids: (number | string)[], TotalCount: number | string) => ids.map((id) => ({ ComplaintIDPK: id, TotalCount }));
const ask = (ticket: number, search = '', page = 1): PageEvent => ({ type: 'asked', ticket, search, page });
const answer = (ticket: number, ids: (number | string)[], total: number | string = 25, keepsRows?: boolean): PageEvent => ({
  type: 'answered',
  ticket,
  rows: rows(ids, total),
  idColumn: 'ComplaintIDPK',
  keepsRows,
});
const fail = (ticket: number): PageEvent => ({ type: 'failed', ticket });

const firstPage = [ask(1), answer(1, [1, 2, 3])];

test.each<
  [string, PageEvent[], { ids: (number | string)[]; page?: number; search?: string; found?: number; total?: number; waits?: boolean }]
>([
  ['waits for its first answer', [], { ids: [], waits: true }],
  ['stops waiting when the first request fails', [ask(1), fail(1)], { ids: [] }],
  [
    'appends a next page, without rows that moved to it',
    [...firstPage, ask(2, '', 2), answer(2, ['3', 4])],
    { ids: [1, 2, 3, 4], page: 2, found: 25 },
  ],
  ['keeps its rows and its page when the next one fails', [...firstPage, ask(2, '', 2), fail(2)], { ids: [1, 2, 3], page: 1 }],
  [
    'starts over at the first page on a reload',
    [...firstPage, ask(2, '', 2), answer(2, [4]), ask(3), answer(3, [9])],
    { ids: [9], page: 1 },
  ],
  ['drops a page that comes after a reload', [...firstPage, ask(2, '', 2), ask(3), answer(3, [9]), answer(2, [4])], { ids: [9] }],
  [
    'shows the newest search, whatever comes last',
    [ask(1, 'p'), ask(2, 'pu'), answer(2, [7], 1), answer(1, [1, 7], 2)],
    { ids: [7], search: 'pu', found: 1, total: 0 },
  ],
  ['waits on when an older request fails', [...firstPage, ask(2, 'p'), ask(3, 'pu'), fail(2)], { ids: [1, 2, 3], waits: true }],
  [
    'remembers how many there are without the search',
    [...firstPage, ask(2, 'pu'), answer(2, [7], '1')],
    { ids: [7], search: 'pu', found: 1, total: 25 },
  ],
  ['is emptied by an answer without rows', [...firstPage, ask(2), answer(2, [])], { ids: [], found: 0, total: 0 }],
  ['keeps its rows then, if it is such a list', [...firstPage, ask(2), answer(2, [], 0, true)], { ids: [1, 2, 3], found: 25 }],
])('a list %s', (_, events, { ids, waits = false, ...expected }) => {
  const pages = events.reduce<Pages>(pagesReducer, initialPages);
  expect(pages.rows.map((row) => row.ComplaintIDPK)).toEqual(ids);
  expect(pages).toMatchObject(expected);
  expect(pages.asked !== undefined).toBe(waits);
});

test('the next page is requested once, and only while more rows may exist', () => {
  const ids = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
  const ten = (total: string) => pagesReducer(pagesReducer(initialPages, ask(1)), answer(1, ids, total));
  expect(nextPage(ten('11'), 10)).toBe(2);
  expect(nextPage(ten('11'), 9)).toBeUndefined();
  expect(nextPage(pagesReducer(ten('11'), ask(2, '', 2)), 10)).toBeUndefined();
  expect(nextPage(ten('10'), 10)).toBeUndefined();

  const uncounted = ten('');
  expect(nextPage(uncounted, 10)).toBe(2);
  expect(nextPage([ask(2, '', 2), answer(2, [])].reduce(pagesReducer, uncounted), 10)).toBeUndefined();
});

test.each([
  ['all pages', 9, 3, [1, 2, 3, 4]],
  ['the pages before one that fails', 2, 9, [1, 2]],
  ['no further page once a newer request replaces it', 9, 2, [1, 2, 3]],
])('a reload returns %s', async (_, failing, latest, ids) => {
  let requested = 0;
  const ask = async (page: number) => {
    requested = page;
    return readAnswer<{ ComplaintIDPK: number }>([{ status: { code: page === failing ? 400 : 200 }, data: rows([page, page + 1], 9) }]);
  };
  const { answer, page } = await askPages(ask, 1, 3, 'ComplaintIDPK', () => requested < latest);
  expect(answer.rows.map(({ ComplaintIDPK }) => ComplaintIDPK)).toEqual(ids);
  expect(page).toBe(ids.length - 1);
});
