/*
 * Opens the bar as the home route of a small app with two routes, presses its buttons and checks
 * the alert text or the current route.
 */
import { openPhone, press } from '@test/phone';
import { screen } from '@testing-library/react-native';

import { navigation } from '../navigation';
import { Footerview } from './Footerview';

// Where home is expected, the press must change nothing.
test.each([
  ['Homepage', 'Selectcomplaint'],
  ['Workorders', 'Selectcomplaint'],
  ['Buildings', 'home'],
  ['NewSpot', 'home'],
  ['NewAsset', 'home'],
])('on "%s" the Complaints button opens %s; the other buttons are not available yet', async (title, reached) => {
  await openPhone(
    [{ name: 'home' }],
    [
      { name: 'home', getComponent: () => () => <Footerview title={title} /> },
      { name: 'Selectcomplaint', getComponent: () => () => null },
    ],
  );
  // Each alert is closed with OK before the next button is pressed.
  for (const name of ['Calendar', 'Upload', 'Download']) {
    await press(name);
    expect(screen.getByText('Under development')).toBeVisible();
    await press('OK');
  }
  await press('Complaints');
  expect(navigation.getCurrentRoute()?.name).toBe(reached);
});
