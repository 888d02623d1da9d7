/*
 * Drives the device recorder and a player for its result, and sums both up in one `situation` for
 * the button rules. Slow device calls go through a queue. A successful Stop yields `recording`,
 * and setting it points the player to the new file.
 */
import { RecordingPresets, setAudioModeAsync, useAudioRecorder, useAudioRecorderState } from 'expo-audio';
import { useRef, useState } from 'react';

import { allowMicrophone, requestMicrophone } from '@/capture/video/allowMicrophone';
import { readBase64 } from '@/platform/files';
import { log } from '@/platform/log';
import { alert } from '@/shell/dialogs';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { useWatch } from '@/shell/store';

import type { RecorderState } from './recorderStates';
import { usePlayback } from './usePlayback';

// The low-quality preset is AMR on Android, which browsers cannot play.
const speechQuality = { ...RecordingPresets.HIGH_QUALITY, numberOfChannels: 1, bitRate: 48_000 };

type Recording = { uri: string; base64: string; seconds: number };

/** The recorder and its player. Each action sets the state first, so that a second tap sees it. */
export function useRecorder() {
  const recorder = useAudioRecorder(speechQuality);
  const { durationMillis, isRecording } = useAudioRecorderState(recorder, 250);
  const [state, setState] = useState<RecorderState>('Idle');
  const [granted, setGranted] = useState(false);
  const [recording, setRecording] = useState<Recording>();
  const playback = usePlayback(recording?.uri ?? null);
  const isMounted = useIsMounted();
  /** Device calls run one after another: Stop may be tapped while the recorder is still starting. */
  const queue = useRef(Promise.resolve());

  const enqueue = (step: () => Promise<void>) => {
    // The catch belongs to each step, so a failed step doesn't keep later ones from running. After
    // unmounting, a failure is only logged.
    queue.current = queue.current.then(step).catch((failure: unknown) => {
      log('No recording', failure);
      if (!isMounted()) return;
      setState('Idle');
      void alert('The audio could not be recorded. Please try again !');
    });
  };

  const RequestAudioPermission = async () => setGranted((await requestMicrophone()).granted);
  // Uses the same queue, so a Record tapped meanwhile waits for the permission answer.
  useWatch([], () => enqueue(RequestAudioPermission));

  const StartRecording = () => {
    if (recording) playback.pause();
    setState('Recording');
    enqueue(async () => {
      const allowed = await allowMicrophone();
      setGranted(allowed);
      // A refusal keeps the earlier recording and returns to `Stopped`; the recording is dropped
      // only once permission is given.
      if (!allowed) return setState(recording ? 'Stopped' : 'Idle');
      setRecording(undefined);
      await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true });
      await recorder.prepareToRecordAsync();
      // The screen may have been left during the awaits, and then recording must not start.
      if (isMounted()) recorder.record();
    });
  };

  const StopRecording = () => {
    setState('Stopped');
    enqueue(async () => {
      // Read before `stop`, while the status still describes the running recording: 12,500 ms
      // gives 12.5.
      const seconds = recorder.getStatus().durationMillis / 1000;
      await recorder.stop();
      const { uri } = recorder;
      await setAudioModeAsync({ allowsRecording: false, playsInSilentMode: true });
      const base64 = uri && (await readBase64(uri));
      // Thrown inside the queue, so its catch resets the state and tells the user.
      if (!uri || !base64) throw new Error('The recording is empty');
      setRecording({ uri, base64, seconds });
    });
  };

  // The recorded time runs live and then stays at the final length. For an ended file, `Infinity`
  // is capped by that length, so the played time finishes exactly on it.
  return {
    situation: { state, granted, hasRecording: recording !== undefined, playedToEnd: playback.ended },
    recording,
    recordedSeconds: recording?.seconds ?? (isRecording ? durationMillis / 1000 : 0),
    playedSeconds: Math.min(playback.ended ? Infinity : playback.position, recording?.seconds ?? 0),
    StartRecording,
    StopRecording,
    PlayRecording: () => {
      setState('Playing');
      void playback.play();
    },
    PausePlayback: () => {
      setState('Paused');
      playback.pause();
    },
  };
}
