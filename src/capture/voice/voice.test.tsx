/*
 * Tests the dictation sheet in a small host page against a fake speech module. The fake records
 * the listeners of each recognition, and `send` and `say` play events to the newest recognition or
 * to a chosen one. The tests then check the store, the screen and what was submitted, above all
 * when words arrive after Cancel.
 */
import { openPhone, press } from '@test/phone';
import { act, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { cdispatch, getState } from '@/shell/store';
import { Button } from '@/shell/widgets/Button';
import { Screen } from '@/shell/widgets/Screen';

import { VoiceToSpeech } from './VoiceToSpeech';

type Listener = (event: object) => void;
type Listeners = Set<readonly [name: string, listener: Listener]>;

/** As in a browser: each recognition keeps the listeners that it was given, and sends events also after it was stopped. */
const mockRecognitions: Listeners[] = [];
const mockListeners: Listeners = new Set();

jest.mock('expo-speech-recognition', () => ({
  ExpoSpeechRecognitionModule: {
    addListener: (...added: [string, Listener]) => {
      // The same tuple goes into both sets. `remove` takes it out of the shared set only, so a
      // recognition that has begun still reaches a listener that was removed.
      mockListeners.add(added);
      mockRecognitions.at(-1)?.add(added);
      return { remove: () => mockListeners.delete(added) };
    },
    requestPermissionsAsync: async () => ({ granted: true }),
    // Copies the set, so that listeners removed later stay with this recognition.
    start: () => mockRecognitions.push(new Set(mockListeners)),
    stop: () => {},
    abort: () => {},
  },
}));

const send = (name: string, event = {}, recognition = mockRecognitions.at(-1)) =>
  act(async () => recognition?.forEach(([one, listener]) => void (one === name && listener(event))));
/**
 * Leaving out `recognition` passes undefined on, and `send` then falls back to the newest one.
 */
const say = (transcript: string, isFinal: boolean, recognition?: Listeners) =>
  send('result', { isFinal, results: [{ transcript }] }, recognition);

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

  // Cancel comes before any result here. The first final text is still submitted, and the second
  // is dropped because a recognition delivers one final text.
  await press('Speak');
  await press('Cancel');
  await say('and the belt', true);
  await say('too late', true);
  expect(getState()).toMatchObject({ VoiceStart: false, Voicetext: 'and the belt' });
  expect(submitted.mock.calls).toEqual([['replaced the seal'], ['and the belt']]);
});

test('dictating again right after Cancel gets nothing of the cancelled recognition', async () => {
  await openPhone([{ name: 'VoiceTest' }], [{ name: 'VoiceTest', getComponent: () => Host }]);
  await press('Speak');
  const cancelled = mockRecognitions.at(-1);
  await press('Cancel');
  await press('Speak');
  await say('cancelled', true, cancelled);
  // A phone has one set of listeners for all recognitions.
  await send('error', { error: 'aborted' });
  // Neither the error nor this end may stop the new recognition, since its own start has not been
  // reported yet.
  await send('end');
  screen.getByText('Listening...');
  expect(submitted).not.toHaveBeenCalled();

  // From its start on, an end without a result counts for the new recognition and is shown as a
  // failure.
  await send('start');
  await send('end');
  screen.getByText('Nothing was heard.');
});
