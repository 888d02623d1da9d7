import { storeListing } from './appStore';

jest.mock('expo-constants', () => ({ expoConfig: { android: { package: 'com.example.tavro' } } }));

const answer = (text: string, status = 200) =>
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(text, { status }));
const page = (version: string) => `<script>data:[["Tavro"],[[["${version}"]],[[[36]]]]</script>`;

test.each([
  ['a version', page('1.70'), 200, '1.70'],
  ['a version with more digits', page('1.100'), 200, '1.100'],
  ['a version for each kind of phone', page('Varies with device'), 200, null],
  ['nothing', 'Not found', 404, null],
])('the store has %s', async (_, text, status, version) => {
  answer(text, status);
  const listing = version && { version, page: 'https://play.google.com/store/apps/details?id=com.example.tavro' };
  expect(await storeListing()).toEqual(listing);
});

test('an unreachable store is reported as a failure', async () => {
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'));
  await expect(storeListing()).rejects.toThrow('Network');
});
