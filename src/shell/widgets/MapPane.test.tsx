/*
 * Renders the pane with one marker and checks the link that a press on its row opens.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';

import { MapPane } from './MapPane';

test('without an API key Android lists the places instead of crashing on the map', () => {
  // Resolves to a promise because the component chains `catch` on the result.
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(<MapPane markers={[{ id: 7, title: 'Lin & Co', latitude: 25.27, longitude: 55.3 }]} />);
  fireEvent.press(screen.getByRole('button', { name: 'Lin & Co' }));
  // The title is percent-encoded: a space becomes %20 and "&" becomes %26.
  expect(opened).toHaveBeenCalledWith('geo:25.27,55.3?q=25.27,55.3(Lin%20%26%20Co)');
});
