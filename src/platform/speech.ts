import { ExpoSpeechRecognitionModule as Recognizer } from 'expo-speech-recognition';

export type Listener = {
  /** The transcript so far. */
  onPartial(text: string): void;
  onFinal(text: string): void;
  /** Why recognition failed, and whether it is blocked in the phone's settings. */
  onFailure(reason: string, blocked?: boolean): void;
};

const nothingHeard = 'Nothing was heard.';
const tryAgain = 'Dictation failed. Please try again.';
const reasons: Record<string, string> = {
  'not-allowed': 'Allow the microphone to dictate.',
  'audio-capture': 'No microphone could be used.',
  network: 'Dictating needs a connection.',
  'no-speech': nothingHeard,
  'speech-timeout': nothingHeard,
  busy: tryAgain,
  'too-many-requests': tryAgain,
  interrupted: tryAgain,
};

/** Drops the earlier recognition, whose last result may still be on its way. */
let cancelEarlier = () => {};

/**
 * Runs speech recognition until the final result. `stop` turns the microphone off, and what was spoken until then still
 * arrives. `cancel` drops that too.
 */
export function listen({ onPartial, onFinal, onFailure }: Listener): { stop(): void; cancel(): void } {
  cancelEarlier();
  let over = false;
  /** Set once it has started. */
  let subscriptions: { remove(): void }[] | undefined;
  const finish = () => {
    over = true;
    subscriptions?.forEach((subscription) => subscription.remove());
  };
  const fail = (error: string, blocked?: boolean) => {
    if (over) return;
    finish();
    onFailure(reasons[error] ?? 'This device can’t turn speech into text.', blocked);
  };
  const start = async () => {
    const { granted, canAskAgain } = await Recognizer.requestPermissionsAsync();
    if (!granted) return fail('not-allowed', !canAskAgain);
    if (over) return undefined;
    Recognizer.start({ lang: 'en-US', interimResults: true });
    // On a phone, the "aborted" and the "end" of an earlier recognition can arrive until this one reports its start.
    let isRunning = false;
    // In a browser, listeners that are added before the start get the events of the earlier recognition too.
    subscriptions = [
      Recognizer.addListener('start', () => (isRunning = true)),
      Recognizer.addListener('result', ({ isFinal, results }) => {
        // In a browser, removed listeners still get events.
        if (over) return;
        const text = results[0]?.transcript ?? '';
        if (!isFinal) return onPartial(text);
        Recognizer.stop();
        if (text === '') return fail('no-speech');
        finish();
        onFinal(text);
      }),
      Recognizer.addListener('error', ({ error }) => error === 'aborted' || fail(error)),
      Recognizer.addListener('end', () => isRunning && fail('no-speech')),
    ];
    return undefined;
  };
  start().catch(() => fail('unsupported'));
  const cancel = () => {
    if (over) return;
    finish();
    Recognizer.abort();
  };
  cancelEarlier = cancel;
  return { stop: () => (subscriptions ? over || Recognizer.stop() : cancel()), cancel };
}
