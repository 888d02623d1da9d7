import { latestVersion, storePage, updateNeeded } from './appStore';

jest.mock('expo-constants', () => ({ expoConfig: { android: { package: 'com.example.tavro' } } }));

const answer = (text: string, status = 200) =>
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(text, { status }));
const page = (version: string) => `<script>data:[["Tavro"],[[["${version}"]],[[[36]]]]</script>`;

test.each([
  ['a later version', page('1.70'), 200, '1.70', true],
  ['this version', page('1.67'), 200, '1.67', false],
  ['a version with more digits', page('1.100'), 200, '1.100', true],
  ['an earlier version', page('1.9'), 200, '1.9', false],
  ['a version for each kind of phone', page('Varies with device'), 200, null, false],
  ['nothing', 'Not found', 404, null, false],
])('the store has %s', async (_, text, status, latest, needed) => {
  answer(text, status);
  expect(await latestVersion()).toBe(latest);
  expect(await storePage()).toBe(latest && 'https://play.google.com/store/apps/details?id=com.example.tavro');
  expect((await updateNeeded()).needed).toBe(needed);
});

test('an unreachable store is reported as a failure', async () => {
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'));
  await expect(latestVersion()).rejects.toThrow('Network');
});
