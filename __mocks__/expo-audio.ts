/**
 * Replaces the audio library with a recorder and a player that do nothing: permission is granted,
 * and the hooks hand out the same shared objects on each call.
 */
export const RecordingPresets = { HIGH_QUALITY: {} };
export const requestRecordingPermissionsAsync = jest.fn(async () => ({ granted: true, canAskAgain: true }));
export const setAudioModeAsync = async () => {};

/**
 * The recorder's `getStatus` and the state hook return this one object, so both report the same
 * length.
 */
const status = { durationMillis: 3000, isRecording: false };

/** Every recording is three seconds long. */
const recorder = {
  uri: 'file:///cache/Audio/recording.m4a',
  prepareToRecordAsync: async () => {},
  record: () => {},
  stop: async () => {},
  getStatus: () => status,
};
export const useAudioRecorder = () => recorder;
export const useAudioRecorderState = () => status;

const player = { play: () => {}, pause: () => {}, seekTo: async () => {}, addListener: () => ({ remove: () => {} }) };
export const useAudioPlayer = jest.fn(() => player);
export const useAudioPlayerStatus = () => ({ playing: false, currentTime: 0, duration: 3, error: null });
