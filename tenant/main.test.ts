/*
 * Runs the server on a local port and sends it malformed, cut-off and unusual requests, to check
 * the answer and what the tenant records. `open` creates a request and leaves it unfinished, while
 * `send` finishes it and reduces the response to status and content type. The tests share one
 * tenant and one server, so the list of bad requests is emptied before each test.
 */
import { once } from 'node:events';
import { request, type IncomingMessage, type OutgoingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';

import { serve } from './main';
import { mediaOf } from './modules/media';

// `public` stands in for the built app.
const { tenant, server } = serve('public');
// Port 0 lets the system pick a free one. `open` reads it from the server's address, which exists
// only once the server is listening.
beforeAll(() => once(server.listen(0, '127.0.0.1'), 'listening'));
afterAll(() => once(server.close(), 'close'));
beforeEach(() => void tenant.badRequests.splice(0));

type Request = { path: string; headers?: OutgoingHttpHeaders; body?: string };

/**
 * An empty body still makes a POST, because only undefined means GET. Without an agent, each
 * request has a connection of its own.
 */
const open = ({ path, headers, body }: Request) =>
  request({
    host: '127.0.0.1',
    port: (server.address() as AddressInfo).port,
    agent: false,
    method: body === undefined ? 'GET' : 'POST',
    path,
    headers: { 'content-type': 'application/json', ...headers },
  });

async function send(sent: Request) {
  const [response] = (await once(open(sent).end(sent.body), 'response')) as [IncomingMessage];
  // The body is not needed, but 'end' comes only after it has been read.
  await once(response.resume(), 'end');
  return { status: response.statusCode, type: response.headers['content-type'] };
}

const query = '/north/TavroCommonSelect_API/';
const video = '/north/samples/fan.mp4';
const expectStillServing = async () => expect((await send({ path: video, headers: { range: 'bytes=2-900' } })).status).toBe(206);

test.each<[string, number, Request]>([
  ['an address that cannot be parsed', 400, { path: '//' }],
  ['an invalid host', 400, { path: '/', headers: { host: '[' } }],
  ['invalid JSON', 400, { path: query, body: '{"data":' }],
  ['the body null', 400, { path: query, body: 'null' }],
  ['a record that is null', 400, { path: query, body: '{"data":[null]}' }],
  ['a backward range of a video', 416, { path: video, headers: { range: 'bytes=900-2' } }],
  ['a backward range of a file of the app', 416, { path: '/', headers: { range: 'bytes=90-2' } }],
  ['an unknown path', 500, { path: '/north/nothing/', body: '{}' }],
])('%s gets status %i and is recorded, and the server goes on', async (_name, status, sent) => {
  expect((await send(sent)).status).toBe(status);
  expect(tenant.badRequests).toHaveLength(1);
  await expectStillServing();
});

test('an upload that is cut off counts as a lost connection, and the server goes on', async () => {
  // The header promises 1000 bytes and only 15 follow. The listener is needed because destroying
  // the request emits an error, which would otherwise be thrown.
  const upload = open({ path: '/north/uploadVideo/', headers: { 'content-length': 1000 }, body: '' }).on('error', () => {});
  upload.write('the first bytes');
  // The request is destroyed only after the server has begun to handle it; earlier, there might be
  // nothing to cut off.
  const [received] = (await once(server, 'request')) as [IncomingMessage];
  upload.destroy();
  await new Promise((resolve) => received.on('close', resolve));

  await expectStillServing();
  expect([tenant.asked('uploadVideo/'), tenant.badRequests]).toEqual([[], []]);
});

test.each([
  ['image/png', { status: 200, type: 'image/png' }],
  ['text/html', { status: 500, type: 'application/json' }],
  ['image/svg+xml', { status: 500, type: 'application/json' }],
])('a stored record that calls itself %s is answered with %j', async (type, expected) => {
  // A video's address is stored as it was sent, so it can be any data URL.
  const content = `data:${type};base64,${btoa('<script>alert(1)</script>')}`;
  const media = mediaOf(tenant.organisation()) as unknown[];
  const id = media.length + 1;
  media.push({ id, kind: 'video', content });
  expect(await send({ path: `/north/media/${id}` })).toEqual(expected);
});
