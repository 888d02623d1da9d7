import { ExpoSpeechRecognitionModule as Recognizer } from 'expo-speech-recognition';

export type Listener = {
  /** The transcript so far. */
  onPartial(text: string): void;
  onFinal(text: string): void;
  /** Why recognition failed, and whether it is blocked in the phone's settings. */
  onFailure(reason: string, blocked?: boolean): void;
};

const reasons: Record<string, string> = {
  'not-allowed': 'Allow the microphone to dictate.',
  'audio-capture': 'No microphone could be used.',
  network: 'Dictating needs a connection.',
  'no-speech': 'Nothing was heard.',
};
const unsupportedText = 'This device can’t turn speech into text.';

/** Drops the earlier recognition, whose last result may still be on its way. */
let cancelEarlier = () => {};

/**
 * Runs speech recognition until the final result. `stop` turns the microphone off, and what was spoken until then still
 * arrives. `cancel` drops that too.
 */
export function listen({ onPartial, onFinal, onFailure }: Listener): { stop(): void; cancel(): void } {
  cancelEarlier();
  let over = false;
  let hasStarted = false;
  const finish = () => {
    over = true;
    subscriptions.forEach((subscription) => subscription.remove());
  };
  const end = (notify: () => void) => {
    if (over) return;
    finish();
    notify();
  };
  const subscriptions = [
    Recognizer.addListener('result', ({ isFinal, results }) => {
      const text = results[0]?.transcript ?? '';
      if (!isFinal) return over || onPartial(text);
      end(() => (text === '' ? onFailure(reasons['no-speech'] ?? unsupportedText) : onFinal(text)));
      Recognizer.stop();
    }),
    Recognizer.addListener('error', ({ error }) => end(() => onFailure(reasons[error] ?? unsupportedText))),
    Recognizer.addListener('end', () => end(() => onFailure(reasons['no-speech'] ?? unsupportedText))),
  ];
  const start = async () => {
    if (!Recognizer.isRecognitionAvailable()) throw new Error(unsupportedText);
    const { granted, canAskAgain } = await Recognizer.requestPermissionsAsync();
    if (!granted) return end(() => onFailure(reasons['not-allowed'] ?? unsupportedText, !canAskAgain));
    if (over) return undefined;
    hasStarted = true;
    Recognizer.start({ lang: 'en-US', interimResults: true });
    return undefined;
  };
  start().catch((failure: unknown) => end(() => onFailure(failure instanceof Error ? failure.message : unsupportedText)));
  const cancel = () => {
    if (over) return;
    finish();
    Recognizer.abort();
  };
  cancelEarlier = cancel;
  return { stop: () => (hasStarted ? over || Recognizer.stop() : cancel()), cancel };
}
