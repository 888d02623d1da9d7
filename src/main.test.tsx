/*
 * Loads the entry module without rendering anything, then renders the component it registered, to
 * check that photo recovery waits for a mounted screen.
 */
import { render, waitFor } from '@testing-library/react-native';
import { registerRootComponent } from 'expo';

import { saveLostPhoto } from '@/capture/photos/lostPhoto';
import { writePurpose } from '@/platform/photoPurpose';

jest.mock('expo', () => ({ ...jest.requireActual('expo'), registerRootComponent: jest.fn() }));
jest.mock('@/platform/backgroundPush');
jest.mock('@/capture/photos/lostPhoto');

test('a lost photo waits for a start with a screen', async () => {
  await writePurpose({});
  require('./main');
  // A recovery started by the mere load would have shown itself by then.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(saveLostPhoto).not.toHaveBeenCalled();

  const [[Main]] = jest.mocked(registerRootComponent).mock.calls as [[React.ComponentType]];
  render(<Main />);
  await waitFor(() => expect(saveLostPhoto).toHaveBeenCalled());
});
