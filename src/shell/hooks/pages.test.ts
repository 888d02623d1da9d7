import { readAnswer } from '../service/answers';
import { askPages, nextPage, initialPages, pagesReducer, type PagedRow, type PageEvent, type PageRequest, type Pages } from './pages';

const rows = (ids: (number | string)[], TotalCount: number | string) => ids.map((id) => ({ ComplaintIDPK: id, TotalCount }));
const accepted = (ids: (number | string)[], total: number | string) =>
  readAnswer<PagedRow>([{ status: { code: 200 }, data: rows(ids, total) }]);
const refused = readAnswer<PagedRow>([{ status: { code: 400, message: 'Not now' }, data: [] }]);

const first: PageRequest = { page: 1 };
const second: PageRequest = { page: 2 };
const reload: PageRequest = { page: 1, quiet: true };
const searchP: PageRequest = { page: 1, search: 'p' };
const searchPu: PageRequest = { page: 1, search: 'pu' };

const ask = (request: PageRequest): PageEvent => ({ type: 'asked', request });
const answer = (request: PageRequest, ids: (number | string)[], total: number | string = 25, keepsRows?: boolean): PageEvent => ({
  type: 'answered',
  request,
  answer: accepted(ids, total),
  idColumn: 'ComplaintIDPK',
  keepsRows,
});
const fail = (request: PageRequest): PageEvent => ({ type: 'answered', request, answer: refused, idColumn: 'ComplaintIDPK' });

const firstPage = [ask(first), answer(first, [1, 2, 3])];
const after = (events: PageEvent[]) => events.reduce<Pages>(pagesReducer, initialPages);

test.each<
  [string, PageEvent[], { ids: (number | string)[]; page?: number; search?: string; found?: number; total?: number; waits?: boolean }]
>([
  ['waits for its first answer', [], { ids: [], waits: true }],
  ['stops waiting when the first request fails', [ask(first), fail(first)], { ids: [], page: 0 }],
  [
    'appends a next page, without rows that moved to it',
    [...firstPage, ask(second), answer(second, ['3', 4])],
    { ids: [1, 2, 3, 4], page: 2, found: 25 },
  ],
  ['keeps its rows and its page when the next one fails', [...firstPage, ask(second), fail(second)], { ids: [1, 2, 3], page: 1 }],
  [
    'starts over at the first page on a reload',
    [...firstPage, ask(second), answer(second, [4]), ask(reload), answer(reload, [9])],
    { ids: [9], page: 1 },
  ],
  [
    'drops a page that comes after a reload',
    [...firstPage, ask(second), ask(reload), answer(reload, [9]), answer(second, [4])],
    { ids: [9] },
  ],
  [
    'shows the newest search, whatever comes last',
    [ask(searchP), ask(searchPu), answer(searchPu, [7], 1), answer(searchP, [1, 7], 2)],
    { ids: [7], search: 'pu', found: 1, total: undefined },
  ],
  ['waits on when an older request fails', [...firstPage, ask(searchP), ask(searchPu), fail(searchP)], { ids: [1, 2, 3], waits: true }],
  [
    'remembers how many there are without the search',
    [...firstPage, ask(searchPu), answer(searchPu, [7], '1')],
    { ids: [7], search: 'pu', found: 1, total: 25 },
  ],
  ['is emptied by an answer without rows', [...firstPage, ask(reload), answer(reload, [])], { ids: [], found: 0, total: 0 }],
  ['keeps its rows then, if it is such a list', [...firstPage, ask(reload), answer(reload, [], 0, true)], { ids: [1, 2, 3], found: 25 }],
])('a list %s', (_, events, { ids, waits = false, ...expected }) => {
  const pages = after(events);
  expect(pages.rows.map((row) => row.ComplaintIDPK)).toEqual(ids);
  expect(pages).toMatchObject(expected);
  expect(pages.asked !== undefined).toBe(waits);
});

test('the next page is requested once, and only while more rows may exist', () => {
  const ids = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
  const ten = (total: string) => [ask(first), answer(first, ids, total)];
  expect(nextPage(after(ten('11')), 10)).toBe(2);
  expect(nextPage(after(ten('11')), 9)).toBeUndefined();
  expect(nextPage(after([...ten('11'), ask(second)]), 10)).toBeUndefined();
  expect(nextPage(after(ten('10')), 10)).toBeUndefined();

  expect(nextPage(after(ten('')), 10)).toBe(2);
  expect(nextPage(after([...ten(''), ask(second), answer(second, [])]), 10)).toBeUndefined();
});

test('a failure that is shown stops the paging, one of a background reload does not', () => {
  const ten = [ask(first), answer(first, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10])];
  expect(nextPage(after([...ten, ask(second), fail(second)]), 10)).toBeUndefined();
  expect(nextPage(after([...ten, ask(reload), fail(reload)]), 10)).toBe(2);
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
  const { answer, page } = await askPages(ask, { page: 1, to: 3 }, 'ComplaintIDPK', () => requested < latest);
  expect(answer.rows.map(({ ComplaintIDPK }) => ComplaintIDPK)).toEqual(ids);
  expect(page).toBe(ids.length - 1);
});
