// A device without speech recognition.
export const ExpoSpeechRecognitionModule = {
  requestPermissionsAsync: () => Promise.reject(new Error('Not supported')),
  abort: () => {},
};
