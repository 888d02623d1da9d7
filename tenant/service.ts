/*
 * Runs an in-memory HTTP service that answers as several organisations, for use in tests.
 * createTenant merges the modules' query and path tables once; after that, `answer` guards a
 * request and `route` finds the organisation, normalises the body, records the request, applies an
 * injected fault and hands over to askQuery or askPath. Both throw BadRequest for input of the
 * wrong shape, which `route` turns into a 500 answer and an entry in `badRequests`. The
 * organisations, the request log and the faults belong to one tenant and live as long as it does.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';

import { refused } from './answers';
import { createFaults } from './faults';
import { BadRequest, Page, type Call, type Module, type Slots } from './module';
import { modules } from './modules';
import type { Organisation } from './organisation';
import { createOrganisations } from './organisations';

const selectPaths = ['TavroCommonSelect_API/', 'TavroCommonSelectFacilityAuditing_API/', 'TavroCommonSelectHouseKeeping_API/'];
/**
 * A query must carry exactly these fields, 15 in all. askQuery rejects a field too many as well as
 * one too few, so an unused parameter has to be sent as null, not left out.
 */
const selectFields = [
  ...Array.from({ length: 10 }, (_, index) => `p${index + 1}`),
  'PageIndex_int',
  'PageSize_int',
  'Type_varchar',
  'UserGroupKey',
  'UserAccessKey',
];

/** Saves take a list of records and answer a list; everything else takes one record. */
const isSave = (path: string) => /(S(1|2|19)|_Save|_Seek)\/?$/.test(path);
/**
 * A path that matches here also matches isSave, so `route` has to test for a seek first when it
 * picks the role.
 */
const isSeek = (path: string) => /(S2|_Seek)\/?$/.test(path);

/** Merges the modules' tables. A kind or path that two modules claim is an error. */
function merged<Entry>(tableOf: (module: Module) => Record<string, Entry> | undefined): Record<string, Entry> {
  const entries = modules.flatMap((module) => Object.entries(tableOf(module) ?? {}));
  // A name is a duplicate when its first occurrence sits at another index. Without this check,
  // Object.fromEntries would silently keep the later module's entry.
  const twice = entries.find(([name], index) => entries.findIndex(([other]) => other === name) !== index);
  if (twice) throw new Error(`Two modules of the sample tenant answer ${twice[0]}`);
  return Object.fromEntries(entries);
}

/**
 * Positional queries carry their kind in p13, since they have no Type_varchar. With neither, the
 * result is the text "undefined", which then fails as an unknown kind.
 */
const kindOf = (slots: Slots) => String(slots.Type_varchar ?? slots.p13);

/** Renames p11 to p15 of a positional query to the fields that other queries use. */
function withNamedFields({ p11, p12, p13, p14, p15, ...parameters }: Slots): Slots {
  if (p13 === undefined) throw new BadRequest('This query takes its kind in p13');
  return { ...parameters, PageIndex_int: p11, PageSize_int: p12, Type_varchar: p13, UserGroupKey: p14, UserAccessKey: p15 };
}

/**
 * Takes milliseconds, or a promise with which a test holds the request back until it resolves it.
 */
const delay = (late: number | Promise<void>) => (typeof late === 'number' ? new Promise((resolve) => setTimeout(resolve, late)) : late);

async function read(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = [];
  for await (const part of request) parts.push(part as Buffer);
  // The parts are joined before anything decodes them, as a character of several bytes may be
  // split between two parts.
  return Buffer.concat(parts);
}

/** Honours a byte range, which media players need for seeking and iOS for playing at all. */
function sendPage(request: IncomingMessage, response: ServerResponse, { content, type }: Page) {
  const bytes = Buffer.from(content);
  const headers = { 'content-type': type, 'accept-ranges': 'bytes', 'x-content-type-options': 'nosniff' };
  // Only a single range with a start matches. Other forms, such as "bytes=-500", leave `from`
  // undefined and get the whole content with status 200, as does a start beyond the end.
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  if (from === undefined || Number(from) >= bytes.length) return void response.writeHead(200, headers).end(bytes);
  // The header's end is inclusive and subarray's is exclusive, hence the + 1: "bytes=0-99" takes
  // 100 bytes and reports 0-99. An end past the content is cut to its length, so the range is
  // computed from the part, not from the request.
  const part = bytes.subarray(Number(from), to ? Number(to) + 1 : undefined);
  const range = `bytes ${from}-${Number(from) + part.length - 1}/${bytes.length}`;
  response.writeHead(206, { ...headers, 'content-range': range, 'content-length': part.length }).end(part);
}

/**
 * A missing or open-ended range gives NaN, and comparing with NaN is false, so only a range such
 * as "9-3" counts.
 */
function hasBackwardRange({ headers }: IncomingMessage): boolean {
  const [, from, to] = /(\d+)-(\d+)/.exec(headers.range ?? '') ?? [];
  return Number(from) > Number(to);
}

/**
 * Looks by token first, then by session, then by the user id in the slots, which may be a number
 * or a text. The result is undefined when none of them matches.
 */
function personOf({ tokens, sessions, people }: Organisation, headers: Call['headers'], { UserAccessKey: user }: Slots) {
  const token = tokens.get(String(headers['x-tokenid'] ?? ''));
  return token?.person ?? sessions.get(String(headers['x-sessionid'] ?? '')) ?? people.find(({ id }) => String(id) === String(user));
}

/** The sample tenant: the entity lookup and the organisations' web services, with their data in memory. */
export function createTenant() {
  const organisations = createOrganisations();
  const queries = merged((module) => module.queries);
  const paths = merged((module) => module.paths);
  const writes = new Set(modules.flatMap((module) => module.writes ?? []));
  const positionalQueries = new Set(modules.flatMap((module) => module.positionalQueries ?? []));
  // faultFor stays inside the tenant; the remaining functions are handed to the test through the
  // returned object.
  const { faultFor, ...injection } = createFaults();
  const badRequests: string[] = [];
  const requests: ({ name: string } & Pick<Call, 'body' | 'slots' | 'headers'>)[] = [];
  /** The slots of each request for a query kind or a path. */
  const asked = (kind: string) => requests.filter(({ name }) => name === kind).map(({ slots }) => slots);

  const askQuery = (call: Call) => {
    const kind = kindOf(call.slots);
    // The renaming must come before the field check, which knows p1 to p10 but not p11 to p15.
    const slots = positionalQueries.has(kind) ? withNamedFields(call.slots) : call.slots;
    // An entry for path and kind together wins over one for the kind alone, so the same kind can
    // have different answers on different paths.
    const query = queries[`${call.path}${kind}`] ?? queries[kind];
    const odd = Object.keys(slots).filter((field) => !selectFields.includes(field));
    const missing = selectFields.filter((field) => !(field in slots));
    if (odd.length > 0 || missing.length > 0)
      throw new BadRequest(`${kind}: unknown ${odd.join() || 'none'}, missing ${missing.join() || 'none'}`);
    if (!query) throw new BadRequest(`Unknown query ${kind}`);
    // Paging arrives as numbers or texts; handlers get `page` and `size` as numbers and can
    // calculate with them.
    return query(
      {
        ...slots,
        page: Number(slots.PageIndex_int),
        size: Number(slots.PageSize_int),
        group: slots.UserGroupKey,
        user: slots.UserAccessKey,
      },
      call,
    );
  };

  const askPath = (call: Call, method: string | undefined) => {
    const path = paths[call.path] ?? paths[call.path.replace(/[^/]+$/, '*')];
    if (!path || method !== (path.method ?? 'POST')) throw new BadRequest(`Unknown path ${method} ${call.path}`);
    const { headers, organisation } = call;
    if (path.headers !== 'none' && !headers['x-sessionid']) throw new BadRequest(`${call.path} without a session header`);
    if (path.headers === 'token') {
      const token = organisation.tokens.get(String(headers['x-tokenid']));
      // A bad token is an ordinary answer that the app has to handle, so it is returned rather
      // than thrown and doesn't end up in `badRequests`. The token must also have been issued
      // under the name in `token_name`.
      if (!token || token.name !== headers.token_name) return refused('Invalid token', 401);
    }
    // Saves must send an array in `data` and other paths must not, unless the path accepts both.
    const hasWrongShape = !path.listOrRecord && isSave(call.path) !== Array.isArray(call.body.data);
    if (hasWrongShape || (call.records.length === 0 && !path.allowsEmpty))
      throw new BadRequest(`${call.path} takes ${isSave(call.path) ? 'a list of records' : 'one record'}`);
    // `slots` is one permitted field count or a list of them; flat() makes both a list. All
    // records are checked, not just the first.
    const wrong = path.slots && call.records.find((record) => ![path.slots].flat().includes(Object.keys(record).length));
    if (wrong) throw new BadRequest(`${call.path} takes ${String(path.slots)} slots, not ${Object.keys(wrong).length}`);
    return path.answer(call);
  };

  /** Handles a request to an organisation. Returns false for other requests. */
  async function route(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const url = new URL(request.url ?? '/', `http://${request.headers.host}`);
    // Splitting and joining keeps a trailing slash: "/north/TavroCommonSelect_API/" gives the key
    // "north" and the path "TavroCommonSelect_API/", as selectPaths spells it.
    const [, key = '', ...rest] = url.pathname.split('/');
    response.setHeader('access-control-allow-origin', '*');
    if (request.method === 'OPTIONS') {
      response.setHeader('access-control-allow-headers', request.headers['access-control-request-headers'] ?? '*');
      response.setHeader('access-control-allow-methods', 'GET, POST');
      response.writeHead(204).end();
      return true;
    }
    const reply = (json: unknown, status = 200) =>
      response.writeHead(status, { 'content-type': 'application/json' }).end(JSON.stringify(json));
    if (key === 'Android_GlobalService') {
      const found = organisations.get((url.searchParams.get('ProjectKey') ?? '').toLowerCase());
      reply(found ? found.release(url.origin) : 0);
      return true;
    }
    const found = organisations.get(key);
    // This returns before the body is read, so the fallback handler still finds the request's
    // stream untouched.
    if (!found) return false;
    const { organisation } = found;
    const path = rest.join('/');
    const raw = await read(request);
    const isJson = String(request.headers['content-type']).startsWith('application/json');
    // A body that isn't JSON, or is empty, becomes a single record with the raw bytes in `file`.
    // Malformed JSON throws outside the try block below, so `answer` reports it with status 400
    // instead of 500.
    const body = (isJson && raw.length > 0 ? JSON.parse(raw.toString()) : { file: raw }) as Record<string, unknown>;
    // `data` may be one record or a list, and without `data` the body itself is the record; flat()
    // makes a list of all three.
    const records = [body.data ?? body].flat() as Slots[];
    const [slots = {}] = records;
    const { headers } = request;
    const person = personOf(organisation, headers, slots);
    const call: Call = { organisation, base: `${url.origin}/${key}/`, path, headers, body, records, slots, person };
    const isQuery = selectPaths.includes(path) || (path === 'TavroCommonSelect_API' && slots.Type_varchar === 'TAVROMRINSER');
    const name = isQuery ? kindOf(slots) : path;
    // Recorded before any fault applies, so `asked` also returns requests that got no answer.
    requests.push({ name, body, slots, headers });
    const role = isSeek(path) ? 'seek' : writes.has(name) || isSave(path) ? 'write' : 'read';
    const fault = faultFor(name, isJson ? body : raw.length, role);
    // The connection ends before a handler runs, so nothing is stored. With 'answerDropped' below,
    // the handler has already run and only its answer is lost; a retry then meets the data of the
    // first attempt.
    if (fault === 'silent') {
      request.socket.destroy();
      return true;
    }
    const errorPage = typeof fault === 'object' && 'errorPage' in fault ? fault : undefined;
    const sendErrorPage = (status: number) => response.writeHead(status, { 'content-type': 'text/html' }).end('<h1>Error</h1>');
    // Without `stored` the error page replaces the handler. With it, the handler runs first and
    // the page hides its result.
    if (errorPage && !errorPage.stored) {
      sendErrorPage(errorPage.errorPage);
      return true;
    }
    if (typeof fault === 'object' && 'late' in fault) await delay(fault.late);
    try {
      if (typeof fault === 'object' && 'refuse' in fault) {
        const told = refused(fault.refuse, fault.code);
        // Saves answer with a list, so the refusal is wrapped to match.
        reply(isSave(path) ? [{ ...told.Output, Data: {} }] : told);
      } else {
        const said = await (isQuery ? askQuery(call) : askPath(call, request.method));
        if (fault === 'answerDropped') request.socket.destroy();
        else if (errorPage) sendErrorPage(errorPage.errorPage);
        else if (said instanceof Page) sendPage(request, response, said);
        else reply(said);
      }
    } catch (error) {
      badRequests.push(`${name}: ${String(error)}`);
      // A BadRequest is a mistake in the request and is only collected; anything else points to
      // the tenant's own code and is printed too.
      if (!(error instanceof BadRequest)) console.error(error);
      reply(refused(String(error), 500), 500);
    }
    return true;
  }

  /** Answers a request, or passes it to `otherwise` if it isn't the tenant's. Never rejects: that would end the process. */
  async function answer(request: IncomingMessage, response: ServerResponse, otherwise: () => void): Promise<void> {
    const reject = (status: number, reason: string) => {
      badRequests.push(`${request.url}: ${reason}`);
      // Once headers are out, the status can't be changed, so cutting the connection is the only
      // way left to signal the failure.
      if (response.headersSent) response.destroy();
      else response.writeHead(status, { 'content-type': 'application/json' }).end(JSON.stringify(refused(reason, status)));
    };
    try {
      if (hasBackwardRange(request)) reject(416, 'The range ends before it starts');
      else if (!(await route(request, response))) otherwise();
    } catch (error) {
      // A request that was cut off is a lost connection, not a mistake of the app, and nobody waits for its response.
      if (!request.readableAborted) reject(400, String(error));
    }
  }

  /** An organisation by its entity key. */
  const organisation = (key = 'north') => {
    const found = organisations.get(key);
    if (!found) throw new Error(`No organisation ${key}`);
    return found.organisation;
  };

  return { organisation, ...injection, badRequests, requests, asked, answer };
}

/** Starts the tenant on a free port, for a test. */
export async function startTenant() {
  const tenant = createTenant();
  const server = createServer((request, response) => {
    void tenant.answer(request, response, () => response.writeHead(404).end());
  });
  // A test that blocks the event loop, as loading a module does, would otherwise reuse a socket just as it times out.
  server.keepAliveTimeout = 0;
  // Port 0 lets the system choose a free port, which is known only once the server listens; the
  // address must not be read earlier.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  const close = () => {
    // Connections still open would keep the callback of server.close waiting, so they are cut
    // first.
    server.closeAllConnections();
    return new Promise<void>((resolve) => server.close(() => resolve()));
  };
  return { ...tenant, url, close };
}
