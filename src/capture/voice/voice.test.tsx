import { openPhone, press } from '@test/phone';
import { act, screen } from '@testing-library/react-native';

import { getState } from '@/shell/store';

type Listener = (event: object) => void;
/** Listeners are never removed: a real speech engine also sends events after it is stopped. */
const mockListeners = new Map<string, Set<Listener>>();

jest.mock('expo-speech-recognition', () => ({
  ExpoSpeechRecognitionModule: {
    addListener: (name: string, listener: Listener) => {
      const known = mockListeners.get(name) ?? new Set();
      mockListeners.set(name, known.add(listener));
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
  act(async () => mockListeners.get('result')?.forEach((listener) => listener({ isFinal, results: [{ transcript }] })));

test('the dictation sheet shows and submits the recognised text, and ignores results after Cancel', async () => {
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
