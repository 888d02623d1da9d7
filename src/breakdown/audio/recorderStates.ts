/*
 * Holds the rules of the recorder's buttons as pure functions, apart from the device code. Each
 * reaction is worked out from a `Situation` alone; the caller runs the action and shows the
 * message.
 */
import { twoDigits } from '@/shell/twoDigits';

export type RecorderState = 'Idle' | 'Recording' | 'Stopped' | 'Playing' | 'Paused';

export type Situation = {
  state: RecorderState;
  granted: boolean;
  hasRecording: boolean;
  /** Playback has reached the end. */
  playedToEnd: boolean;
};

/** What a button does: an action, a message, or both. */
type Reaction = { action?: 'record' | 'stop' | 'pause' | 'save' | 'leave'; message?: string };

/** The buttons whose effect depends on the recorder's state. */
export const reactions: Record<'Record' | 'Stop' | 'Save' | 'Back', (situation: Situation) => Reaction> = {
  Record: ({ state, granted, playedToEnd }) => {
    if (state === 'Recording') {
      return {
        message: granted
          ? 'Audio is already recording, kindly stop to record again'
          : 'Kindly grant permission and click stop button to record again',
      };
    }
    // During playback the first press only pauses, which makes the state `Paused`, so the second
    // press records. The state stays `Playing` after the end of the file, hence the separate
    // `playedToEnd`.
    if (state !== 'Playing') return { action: 'record' };
    return {
      action: 'pause',
      message: playedToEnd ? 'Audio is cleared kindly click again to record' : 'Audio is playing kindly click record again',
    };
  },
  Stop: ({ state }) => {
    if (state === 'Recording') return { action: 'stop' };
    return { message: state === 'Playing' ? 'Please pause the audio which is playing' : 'No audio is recording now to stop' };
  },
  Save: ({ state, hasRecording }) => {
    // Comes before `hasRecording`, since an earlier recording is still set while a new one is
    // starting.
    if (state === 'Recording') return { message: 'cant save while recording audio' };
    return hasRecording ? { action: 'save' } : { message: 'No Audio Recorded' };
  },
  // `Recording` is set before permission is known, so without permission Back may leave.
  Back: ({ state, granted }) =>
    state === 'Recording' && granted ? { message: 'Audio is recording, kindly stop to go back' } : { action: 'leave' },
};

/** "mm:ss". A negative or unknown time is "00:00". */
export function formatClock(seconds: number): string {
  // 125.9 becomes 125 and reads "02:05". Minutes don't roll over into hours: 3600 reads "60:00".
  const whole = Number.isFinite(seconds) ? Math.max(0, Math.floor(seconds)) : 0;
  return `${twoDigits(Math.floor(whole / 60))}:${twoDigits(whole % 60)}`;
}
