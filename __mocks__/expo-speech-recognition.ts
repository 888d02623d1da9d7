// A device without speech recognition.
export const ExpoSpeechRecognitionModule = {
  addListener: () => ({ remove: () => {} }),
  isRecognitionAvailable: () => false,
  abort: () => {},
};
