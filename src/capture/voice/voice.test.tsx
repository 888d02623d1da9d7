import { openPhone, press } from '@test/phone';
import { act, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { cdispatch, getState } from '@/shell/store';
import { Button } from '@/shell/widgets/Button';
import { Screen } from '@/shell/widgets/Screen';

import { VoiceToSpeech } from './VoiceToSpeech';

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

const submitted = jest.fn();

function Host() {
  const [open, setOpen] = useState(false);
  const dictate = () => {
    setOpen(true);
    cdispatch({ type: 'VoiceStart', payload: true });
  };
  return (
    <Screen title="Remarks">
      <Button title="Speak" onPress={dictate} />
      <VoiceToSpeech showsheet={open} isvisible={() => setOpen(false)} submitdata={submitted} />
    </Screen>
  );
}

test('the dictation sheet submits the recognised text, also what was spoken before Cancel', async () => {
  await openPhone([{ name: 'VoiceTest' }], [{ name: 'VoiceTest', getComponent: () => Host }]);
  await press('Speak');
  screen.getByText('Listening...');
  await say('replaced the', false);
  expect(getState()).toMatchObject({ VoiceStart: false, Voicetext: 'replaced the' });
  await say('replaced the seal', true);
  screen.getByText('replaced the seal');
  await press('Cancel');

  await press('Speak');
  await press('Cancel');
  await say('and the belt', true);
  await say('too late', true);
  expect(getState()).toMatchObject({ VoiceStart: false, Voicetext: 'and the belt' });
  expect(submitted.mock.calls).toEqual([['replaced the seal'], ['and the belt']]);
});
