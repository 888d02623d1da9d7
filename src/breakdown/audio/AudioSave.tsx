/*
 * Screen with record, stop, play and pause controls around one `useRecorder`. Record, Stop, Save
 * and Back go through `press`, which looks up the button's reaction to the current situation. Play
 * and Pause call the recorder directly; their card is drawn only while a finished recording exists
 * and no new one is being made.
 */
import { StyleSheet } from 'react-native';

import { alert } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { goBack } from '@/shell/navigation';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Card } from '@/shell/widgets/Card';
import { Footer } from '@/shell/widgets/Footer';
import { Screen } from '@/shell/widgets/Screen';

import { formatClock, reactions } from './recorderStates';
import { UploadAudioNote } from './saveAudio';
import { useRecorder } from './useRecorder';

/** Records the audio note of a breakdown stage. Leaving the screen releases the recorder and the player. */
export function AudioSave() {
  const recorder = useRecorder();
  const { situation, recording } = recorder;
  const [, saveOnce] = useBusy();
  useUnsent(situation.state);

  const SaveRecordedAudio = () =>
    saveOnce(async () => {
      // Narrows the type. `reactions.Save` answers `save` only with `hasRecording`, which is true
      // just when `recording` is set.
      if (!recording) return;
      recorder.PausePlayback();
      // Leaves before the upload starts, so the user doesn't wait for it here. The closure still
      // holds `recording`, so the upload can go on after the screen is gone.
      goBack();
      await UploadAudioNote(recording.base64);
    });

  const actions = {
    record: recorder.StartRecording,
    stop: recorder.StopRecording,
    pause: recorder.PausePlayback,
    save: SaveRecordedAudio,
    leave: goBack,
  };

  // A reaction may have both parts. Record during playback pauses the player and also shows a
  // message that asks for another press.
  const press = (button: keyof typeof reactions) => {
    const { action, message } = reactions[button](situation);
    if (action) void actions[action]();
    if (message) void alert(message);
  };

  // Stop changes the state at once, but `recording` arrives only after the file has been read, so
  // the playback card follows a little later.
  const isRecording = situation.state === 'Recording';
  return (
    <Screen title="Audio Recorder" onBack={() => press('Back')} footer={<Footer title="Save" nextBtn={() => press('Save')} />}>
      <Card apart>
        <AppText kind="clock" color={isRecording ? 'red' : 'text'} style={styles.time}>
          {formatClock(recorder.recordedSeconds)}
        </AppText>
        <ButtonRow>
          <Button title="Record" kind={isRecording ? 'neutral' : 'second'} icon={{ name: 'microphone' }} onPress={() => press('Record')} />
          <Button title="Stop" kind={isRecording ? 'refuse' : 'neutral'} icon={{ name: 'stop' }} onPress={() => press('Stop')} />
        </ButtonRow>
      </Card>
      {recording && !isRecording && (
        <Card apart>
          <AppText kind="figure" style={styles.time}>
            {`${formatClock(recorder.playedSeconds)} / ${formatClock(recording.seconds)}`}
          </AppText>
          <ButtonRow>
            <Button title="Play" kind="second" icon={{ name: 'play' }} onPress={recorder.PlayRecording} />
            <Button title="Pause" kind="neutral" icon={{ name: 'pause' }} onPress={recorder.PausePlayback} />
          </ButtonRow>
        </Card>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ time: { textAlign: 'center', fontVariant: ['tabular-nums'] } });
