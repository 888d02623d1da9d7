/*
 * Opens a page above another on a pretended iOS and reads the `gestureEnabled` value that finally
 * reaches the native stack item. The cases vary the page on top and the route below it.
 */
import { openPhone, page } from '@test/phone';
import { screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Platform } from 'react-native';
import { ScreenStackItem } from 'react-native-screens';

import { MyWebview } from '@/session/MyWebview';

import { Panel } from '../widgets/Panel';
import { Screen } from '../widgets/Screen';

const Ordinary = page('Page')();
/**
 * The handler does nothing: its presence alone has to turn the gesture off.
 */
const WithHandler = () => (
  <Screen title="Recorder" onBack={() => {}}>
    {null}
  </Screen>
);
const WithDialog = () => (
  <Screen title="Page">
    <Panel title="Dialog">{null}</Panel>
  </Screen>
);

// The last two cases differ only in the route below: the portal may be swiped away to `Keypage`
// but not to `home`.
test.each<[string, boolean, 'home' | 'Keypage', ComponentType]>([
  ['an ordinary page', true, 'home', Ordinary],
  ['a page with a back handler', false, 'home', WithHandler],
  ['a page with an open dialog', false, 'home', WithDialog],
  ['the portal after the entity key', true, 'Keypage', MyWebview],
  ['the portal after a logout', false, 'home', MyWebview],
])('iOS swipes back from %s: %s', async (_, swipes, below, Top) => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  await openPhone(
    [{ name: below }, { name: 'WebviewPage' }],
    [
      { name: below, getComponent: () => Ordinary },
      { name: 'WebviewPage', getComponent: () => Top },
    ],
  );
  // The last stack item is the top screen; the one below has a setting of its own.
  expect(screen.UNSAFE_getAllByType(ScreenStackItem).at(-1)?.props.gestureEnabled).toBe(swipes);
});
