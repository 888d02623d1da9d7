/*
 * Runs the request functions against a local HTTP server, so that real headers, bodies and
 * statuses are checked. The server records what it is told and replies from a table keyed by path,
 * which a test fills before it sends. The record, the table, the HTTP status, the token in the
 * store and the device storage are shared by the tests and reset before each one. A request with
 * token headers may be preceded by one that creates the token, so tests look at the last recorded
 * request.
 */
import { createServer, type IncomingMessage, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

import AsyncStorage from '@react-native-async-storage/async-storage';

import { cdispatch, getState } from '../store';
import { timeLimits } from './client';
import { commonSelect, formSelect, isStrictlyAccepted, post, likePattern } from './index';
import { RefreshSessionToken } from './token';

type Told = { path: string; headers: IncomingMessage['headers']; body: { data?: Record<string, unknown> } & Record<string, unknown> };

const told: Told[] = [];
/**
 * Keys are paths without the leading slash. A path without an entry gets an accepted, empty
 * select, and the text 'silence' leaves the request unanswered.
 */
let answers: Record<string, unknown> = {};
let httpStatus = 200;
let server: Server;

const service = async (request: IncomingMessage): Promise<unknown> => {
  const parts: Buffer[] = [];
  for await (const part of request) parts.push(part as Buffer);
  const path = String(request.url).slice(1);
  told.push({ path, headers: request.headers, body: JSON.parse(Buffer.concat(parts).toString()) as Told['body'] });
  // Looked up after the request is recorded, so an answer written as a getter can depend on the
  // headers of the request it replies to.
  return answers[path];
};

/**
 * The shape of a select; `save` below builds the shape of a save.
 */
const accepted = (data: unknown = [], code: unknown = 200) => ({ Output: { status: { code, message: 'Success' }, data, error: {} } });
const token = (TokenIDPK: unknown, TokenName = `name of ${String(TokenIDPK)}`) => ({ TokenIDPK, TokenName });
const stored = { UserID: '15', SessionID: 'c2Vzc2lvbg==', ProductID: '7', UserGroupID: '3' };

beforeAll(async () => {
  server = createServer((request, response) => {
    void service(request).then((answer) => {
      response.statusCode = httpStatus;
      // Texts go out unchanged, which allows pages and broken JSON. A null entry would fall back
      // to `accepted()`, so the case for null uses the text 'null'.
      if (answer !== 'silence') response.end(typeof answer === 'string' ? answer : JSON.stringify(answer ?? accepted()));
    });
  });
  // Port 0 lets the system choose a free port; `beforeEach` reads it back for the tenant's
  // address.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
});

afterAll(() => {
  // Connections kept alive or left in silence would otherwise hold the server open.
  server.closeAllConnections();
  server.close();
});

beforeEach(async () => {
  told.splice(0);
  // The id 0 is a valid token: only undefined and null count as a refusal, so a check for
  // truthiness in the token code would fail these tests.
  answers = { 'FPU19S3/': token(0) };
  httpStatus = 200;
  // `token.ts` keeps its creation time and session between tests. An empty token list makes
  // `isFresh` false all the same, so the first request with a token creates a new one.
  cdispatch({ type: 'token', payload: [] });
  await AsyncStorage.clear();
  // Ends in a slash because `tenantAddress` joins it directly to paths that start without one.
  const userkey = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  await AsyncStorage.multiSet(Object.entries({ ...stored, userkey }));
});

const slots = (from: number, to: number) =>
  Object.fromEntries(Array.from({ length: to - from + 1 }, (_, index) => [`p${from + index}`, null]));
/**
 * Node gives the names of received headers in lower case, hence the spelling here and in the lists
 * below.
 */
const json = { accept: 'application/json', 'content-type': 'application/json' };
const session = { ...json, 'x-userid': '15', 'x-sessionid': 'c2Vzc2lvbg==' };
const full = { ...session, 'x-tokenid': '0', token_name: 'name of 0' };
const tokenHeaders = ['x-userid', 'x-sessionid', 'x-tokenid', 'token_name'];

test.each<[string, () => Promise<unknown>, string, Record<string, string>, object]>([
  [
    'a query with its slots, paging and stored keys',
    () => commonSelect('techcount', { p1: 15, p3: likePattern(' lift ') }, { page: 2, size: 30 }),
    'TavroCommonSelect_API/',
    json,
    {
      data: {
        ...slots(1, 10),
        p1: 15,
        p3: '%lift%',
        PageIndex_int: 2,
        PageSize_int: 30,
        Type_varchar: 'techcount',
        UserGroupKey: '3',
        UserAccessKey: '15',
      },
    },
  ],
  [
    'a query with other keys, on another path',
    () => commonSelect('CCMIMAGEDELETE', {}, { path: 'TavroCommonSelectHouseKeeping_API/', keys: { group: null, user: null } }),
    'TavroCommonSelectHouseKeeping_API/',
    json,
    {
      data: {
        ...slots(1, 10),
        PageIndex_int: 1,
        PageSize_int: 10,
        Type_varchar: 'CCMIMAGEDELETE',
        UserGroupKey: null,
        UserAccessKey: null,
      },
    },
  ],
  [
    'the rows of a form: its columns, then the seven control slots',
    () => formSelect(831, 'EmployeeIDPK', { p2: likePattern(''), p5: 4 }, { size: 50 }),
    'FP831S3/',
    full,
    { data: { ...slots(1, 21), p5: 4, p15: 1, p16: 50, p17: 'EmployeeIDPK', p20: '3', p21: '15' } },
  ],
  [
    'a save whose missing value is left out',
    () => post('FP10S1/', { data: [{ p1: 0, p2: null, p3: undefined }] }),
    'FP10S1/',
    full,
    { data: [{ p1: 0, p2: null }] },
  ],
  ['a save without a token', () => post('FPC24S3/', { data: {} }, { headers: 'session' }), 'FPC24S3/', session, { data: {} }],
  ['a path without its last slash', () => post('FP867S3', {}, { headers: 'none' }), 'FP867S3', json, {}],
])('%s', async (_, send, path, headers, body) => {
  await send();
  const sent = told.at(-1)!;
  expect(sent).toMatchObject({ path, headers });
  // `toMatchObject` ignores surplus headers, so this compares which of the four identity headers
  // are present. A token sent with a 'session' request fails here.
  expect(tokenHeaders.filter((name) => name in sent.headers)).toEqual(tokenHeaders.filter((name) => name in headers));
  expect(sent.body).toEqual(body);
});

test('an unknown slot throws before anything is sent', async () => {
  await expect(commonSelect('techcount', { p11: 1 })).rejects.toThrow('p11');
  // The slots are checked while the body is built, so a rejection alone would not prove that the
  // server was left alone.
  expect(told).toEqual([]);
});

/**
 * Carries an error text even with code 200, which shows that the code alone decides the outcome.
 */
const save = (code: unknown, Data: unknown = { IDPK: 9 }) => [{ status: { code, message: 'Saved' }, error: { message: 'Taken' }, Data }];

// The last column is the result of `isStrictlyAccepted`: the number 200 is accepted but not
// strictly, the text '200' is both. Without a code, `Number(undefined) >= 500` is false, so the
// answer is refused rather than failed.
test.each<[string, unknown, object, boolean]>([
  ['200 as a number', accepted([{ id: 1 }]), { outcome: 'accepted', rows: [{ id: 1 }], message: 'Success' }, false],
  ['200 as a text', accepted([{ id: 1 }], '200'), { outcome: 'accepted', rows: [{ id: 1 }] }, true],
  ['one record', accepted({ id: 1 }), { outcome: 'accepted', rows: [{ id: 1 }] }, false],
  ['an accepted save', save('200'), { outcome: 'accepted', rows: [{ IDPK: 9 }] }, true],
  ['a refused save', save(400), { outcome: 'refused', error: 'Taken', message: 'Saved' }, false],
  ['an empty row among others', accepted([null, { id: 1 }]), { outcome: 'accepted', rows: [{ id: 1 }] }, false],
  ['an answer behind a byte-order mark', `\uFEFF${JSON.stringify(accepted([{ id: 1 }]))}`, { outcome: 'accepted' }, false],
  ['no code at all', { Output: {} }, { outcome: 'refused', rows: [] }, false],
  ['a page instead of JSON', '<h1>Server Error</h1>', { outcome: 'failed', rows: [], error: '' }, false],
  ['an empty list', [], { outcome: 'failed' }, false],
  ['null', 'null', { outcome: 'failed' }, false],
])('reads %s', async (_, answer, read, strictly) => {
  answers['FP784S2/'] = answer;
  const got = await post('FP784S2/', {}, { headers: 'none' });
  expect(got).toMatchObject({ ...read, ok: (read as { outcome: string }).outcome === 'accepted' });
  expect(isStrictlyAccepted(got)).toBe(strictly);
});

// A body without a code or an error in the service's shapes is replaced by an `ErrorPage`, which
// supplies the HTTP status as the code. In the last case the service's own 409 wins over the HTTP
// status 400.
test.each([
  [502, 'a page', '<h1>Bad gateway</h1>', { outcome: 'failed', code: 502 }],
  [429, 'JSON of its own', { message: 'Too many requests' }, { outcome: 'failed', code: 429 }],
  [400, "the service's answer", save(409), { outcome: 'refused', code: 409, error: 'Taken' }],
])('reads a failed HTTP status (%d) with %s', async (status, _, answer, read) => {
  httpStatus = status;
  answers['FP784S2/'] = answer;
  expect(await post('FP784S2/', {}, { headers: 'none' })).toMatchObject(read);
});

test('a request times out, with a longer limit for pictures', async () => {
  answers = { 'FPU19S3/': token(1), 'FP10S1/': 'silence' };
  const limits = { ...timeLimits };
  // Changes the shared object in place, because the request code reads its limits from it at each
  // call. The copy above restores them even if an expectation fails.
  Object.assign(timeLimits, { answer: 50, pictures: 400 });
  try {
    const started = Date.now();
    expect(await post('FP10S1/', {})).toMatchObject({ outcome: 'none' });
    expect(Date.now() - started).toBeLessThan(400);
    expect(await post('FP10S1/', {}, { pictures: true })).toMatchObject({ outcome: 'none' });
    // The two waits add up to 50 + 400 = 450 ms; 440 leaves some room for timers that fire early.
    expect(Date.now() - started).toBeGreaterThanOrEqual(440);
  } finally {
    Object.assign(timeLimits, limits);
  }
});

describe('the service token', () => {
  const created = () => told.filter(({ path }) => path === 'FPU19S3/').length;
  // Undefined when the last request carried no token.
  const used = () => told.at(-1)?.headers['x-tokenid'];

  test('is created once from the stored identity for all concurrent callers, and stored on the device', async () => {
    answers['FPU19S3/'] = token('T-8');
    // The renewal comes first, so it is already pending when the two posts look for a token, and
    // they wait for it instead of starting their own.
    await Promise.all([RefreshSessionToken(), post('FP1S1/', {}), post('FP2S1/', {})]);
    expect(created()).toBe(1);
    expect(told[0]!.body).toEqual({ p1: '15', p2: 'c2Vzc2lvbg==', p3: btoa('7') });
    expect(used()).toBe('"T-8"');
    expect(await AsyncStorage.multiGet(['Tokenid', 'Tokenname'])).toEqual([
      ['Tokenid', '"T-8"'],
      ['Tokenname', 'name of T-8'],
    ]);
  });

  test('is valid for ten minutes and one sign-in, and is kept if renewal fails', async () => {
    // The spy passes through to the real clock until a value is set, so `start` is a real time
    // just after the first token was created.
    const now = jest.spyOn(Date, 'now');
    answers['FPU19S3/'] = token(1);
    await post('FP1S1/', {});
    const start = Date.now();

    now.mockReturnValue(start + 9 * 60_000);
    await post('FP1S1/', {});
    expect([created(), used()]).toEqual([1, '1']);

    // Setting the clock back must not extend the token's life.
    now.mockReturnValue(start - 864e5);
    await post('FP1S1/', {});
    // The second token is dated one day before `start`, so it has long expired at the next step.
    expect(created()).toBe(2);

    now.mockReturnValue(start + 11 * 60_000);
    // Each failed renewal leaves token 1 in use but counts as an attempt, raising the count from 2
    // to 5. The renewal that succeeds afterwards is the sixth.
    for (const failure of [{}, { TokenIDPK: null }, 'no JSON']) {
      answers['FPU19S3/'] = failure;
      await post('FP1S1/', {});
      expect(used()).toBe('1');
    }
    answers['FPU19S3/'] = token(2);
    await post('FP1S1/', {});
    expect([created(), used(), getState().token]).toEqual([6, '2', [token(2)]]);

    answers['FPU19S3/'] = token(3);
    // The clock stands still here, so token 2 has no age at all; the changed session alone forces
    // the renewal.
    await AsyncStorage.setItem('SessionID', 'b3RoZXI=');
    await post('FP1S1/', {});
    expect(used()).toBe('3');
    now.mockRestore();
  });

  test('is renewed when the service rejects it and the request is retried; an ended session is reported', async () => {
    answers['FPU19S3/'] = token(1);
    await post('FP1S1/', {});
    const refusal = [{ status: { code: 401 }, error: { message: 'Invalid token' } }];
    // `used()` reads the request being answered: token 1 is refused, and the retry with token 2 is
    // accepted.
    answers = { 'FPU19S3/': token(2), get 'FP10S1/'() { return used() === '2' ? save(200) : refusal; } }; // prettier-ignore
    expect(await post('FP10S1/', {})).toMatchObject({ ok: true });

    // An empty object is an answer of the service that grants no token, so the session counts as
    // ended and the advice is added. A text that isn't JSON, as in the next case, proves nothing
    // about the session, and the error stays as it was.
    answers = { 'FPU19S3/': {}, 'FP10S1/': refusal };
    expect(await post('FP10S1/', {})).toMatchObject({ ok: false, error: 'Invalid token\nPlease log out and sign in again.' });
    answers = { 'FPU19S3/': 'no JSON', 'FP10S1/': refusal };
    expect(await post('FP10S1/', {})).toMatchObject({ ok: false, error: 'Invalid token' });
  });

  test('is never reused for the next user', async () => {
    answers['FPU19S3/'] = token(1);
    await post('FP1S1/', {});
    // This renewal starts under the old session and is answered after the change, so its token is
    // dropped.
    const late = RefreshSessionToken();
    await AsyncStorage.setItem('SessionID', 'b3RoZXI=');
    await late;
    answers['FPU19S3/'] = {};
    await post('FP1S1/', {});
    // Token 1 is still in the store because the renewal failed, but it belongs to the old session,
    // so the request goes out without a token.
    expect(used()).toBeUndefined();
  });
});
