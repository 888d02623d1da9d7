/*
 * Shows a dictation panel that turns speech into text and hands the final text to its page. A true
 * `VoiceStart` in the store starts listening; partial and final texts go to `Voicetext`, and the
 * final one also goes to `submitdata`. Whether it is listening and what went wrong stay in local
 * state, while a ref holds the recognition so that closing the sheet can end it. Cancel stops the
 * recognition and still lets its last text through, whereas any other unmount cancels it.
 */
import { useEffect, useRef, useState } from 'react';
import { Linking, StyleSheet, View } from 'react-native';

import { listen } from '@/platform/speech';
import { cdispatch, useFields, useWatch } from '@/shell/store';
import { space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Dots } from '@/shell/widgets/Dots';
import { Panel } from '@/shell/widgets/Panel';

type Props = {
  showsheet?: boolean;
  /** Closes the sheet. */
  isvisible?(): void;
  /** Receives the final text. */
  submitdata?(text: string): void;
};

/** The dictation sheet. Its page opens it and sets `VoiceStart` in the same tap. */
export const VoiceToSpeech = ({ showsheet = false, ...handlers }: Props) => showsheet && <Dictation {...handlers} />;

const noProblem = { reason: '', blocked: false };

// Mounted only while visible, so that only one sheet receives speech events.
function Dictation({ isvisible, submitdata }: Props) {
  const { VoiceStart, Voicetext } = useFields('VoiceStart', 'Voicetext');
  const [listening, setListening] = useState(false);
  const [problem, setProblem] = useState(noProblem);
  const recognition = useRef<ReturnType<typeof listen>>(undefined);

  // The first text, even a partial one, puts `VoiceStart` back to false, so that a later tap that
  // sets it to true is a change again.
  const showText = (text: string) => {
    cdispatch({ type: 'VoiceStart', payload: false });
    cdispatch({ type: 'Voicetext', payload: text });
  };
  // Clears the last transcript and error first, or they would stand beside "Listening..." until
  // new words arrive.
  const start = () => {
    cdispatch({ type: 'Voicetext', payload: '' });
    setProblem(noProblem);
    setListening(true);
    recognition.current = listen({
      onPartial: showText,
      onFinal: (text) => {
        setListening(false);
        showText(text);
        submitdata?.(text);
      },
      // `blocked` is false unless the failure says otherwise; when true it also brings up the
      // button that opens the settings.
      onFailure: (reason, blocked = false) => {
        setListening(false);
        setProblem({ reason, blocked });
        cdispatch({ type: 'VoiceStart', payload: false });
      },
    });
  };
  useWatch(['VoiceStart'], () => {
    if (VoiceStart) start();
  });
  useEffect(() => () => recognition.current?.cancel(), []);

  /** What was spoken before still reaches the page. */
  const cancel = () => {
    // Stopping and then emptying the ref keeps the unmount that `isvisible` causes from cancelling
    // this recognition, so `onFinal` can still submit the words.
    recognition.current?.stop();
    recognition.current = undefined;
    cdispatch({ type: 'VoiceStart', payload: false });
    isvisible?.();
  };

  return (
    <Panel label="Dictation" onBackKey={cancel}>
      <View style={styles.transcript}>
        {Voicetext !== '' && (
          <AppText kind="input" style={styles.text}>
            {Voicetext}
          </AppText>
        )}
        {problem.reason !== '' && (
          <AppText kind="input" color="red" role="alert" style={styles.text}>
            {problem.reason}
          </AppText>
        )}
        {listening && (
          <>
            <Dots label="Listening" />
            <AppText kind="label">Listening...</AppText>
          </>
        )}
      </View>
      {problem.blocked && <Button title="Open the settings" kind="second" onPress={() => void Linking.openSettings()} />}
      {!listening && <Button title="Speak again" kind="second" icon={{ name: 'microphone' }} onPress={start} />}
      <Button title="Cancel" kind="neutral" onPress={cancel} />
    </Panel>
  );
}

const styles = StyleSheet.create({
  transcript: { minHeight: moderatescale(120), alignItems: 'center', justifyContent: 'center', gap: space.card },
  text: { textAlign: 'center' },
});
