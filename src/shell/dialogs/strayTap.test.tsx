import { render } from '@testing-library/react-native';

import { useBackKey } from './backKey';
import { isStrayTap } from './strayTap';

function Sheet() {
  useBackKey(() => {});
  return null;
}

test('the second tap of a double tap is ignored if the first opened or closed something', () => {
  expect(isStrayTap(200, 800, 0)).toBe(false);
  expect(isStrayTap(200, 800, 100)).toBe(false);

  const sheet = render(<Sheet />);
  expect([isStrayTap(210, 790, 250), isStrayTap(205, 795, 400), isStrayTap(205, 795, 900)]).toEqual([true, true, false]);

  sheet.unmount();
  expect([isStrayTap(205, 700, 1000), isStrayTap(205, 700, 1100)]).toEqual([false, false]);
});
