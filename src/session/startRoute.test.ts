/*
 * Checks which screen the stored values lead to, and how versions are ordered on iOS and
 * elsewhere.
 */
import { Platform } from 'react-native';

import { isOutdated, startRoute } from './startRoute';

const none = { userkey: null, UserID: null, WebUrl: null };
const tenant = 'https://north.example.com/';
const portal = 'https://portal.example.com/';

// An empty tenant counts as missing even with a user, and a stored user outranks the portal.
test.each([
  ['Keypage', none],
  ['Keypage', { ...none, userkey: '', UserID: '15' }],
  ['login', { ...none, userkey: tenant }],
  ['WebviewPage', { ...none, userkey: tenant, WebUrl: portal }],
  ['home', { ...none, userkey: tenant, UserID: '15' }],
  ['home', { userkey: tenant, UserID: '15', WebUrl: portal }],
])('the start opens %s for %j', (route, kept) => expect(startRoute(kept)).toBe(route));

// Compared as text: 1.7 follows 1.67 because 7 is greater than 6, while 1.100 precedes it because
// 1 is less than 6.
test.each([
  ['1.67', '1.67', false],
  ['1.67', '1.68', true],
  ['1.67', '1.7', true],
  ['1.67', '2.0', true],
  ['1.67', '1.100', false],
  ['1.67', '1.66', false],
  ['1.67', '', false],
])('version %s with %s in the store: outdated is %s', (installed, latest, outdated) => {
  expect(isOutdated(installed, latest)).toBe(outdated);
});

test('an iPhone with a newer version than the App Store is not outdated', () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  expect([isOutdated('1.85', '1.86'), isOutdated('1.100', '1.99')]).toEqual([true, false]);
});
