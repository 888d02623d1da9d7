import { openPhone, press } from '@test/phone';
import { act, screen } from '@testing-library/react-native';

import { getState } from '@/shell/store';

type Hear = (event: object) => void;
/** The phone's speech engine, which goes on for a while after it was told to end. */
const mockListeners = new Map<string, Set<Hear>>();

jest.mock('expo-speech-recognition', () => ({
  ExpoSpeechRecognitionModule: {
    addListener: (name: string, hear: Hear) => {
      const known = mockListeners.get(name) ?? new Set();
      mockListeners.set(name, known.add(hear));
      return { remove: () => {} };
    },
    isRecognitionAvailable: () => true,
    requestPermissionsAsync: async () => ({ granted: true }),
    start: () => {},
    stop: () => {},
    abort: () => {},
  },
}));

const say = (transcript: string, isFinal: boolean) =>
  act(async () => mockListeners.get('result')?.forEach((hear) => hear({ isFinal, results: [{ transcript }] })));

test('the voice sheet shows what it hears and hands it over, but is deaf after Cancel', async () => {
  await openPhone([{ name: 'VoiceTest' }]);
  await press('Speak');
  screen.getByText('Listening...');
  await say('replaced the', false);
  expect(getState()).toMatchObject({ VoiceStart: false, Voicetext: 'replaced the' });
  await say('replaced the seal', true);
  screen.getByText('replaced the seal');
  expect(screen.queryByRole('button', { name: 'Cancel' })).toBeNull();

  await press('Speak');
  await press('Cancel');
  await say('never mind', false);
  await say('never mind', true);
  expect(getState()).toMatchObject({ VoiceStart: false, Voicetext: '' });
});
