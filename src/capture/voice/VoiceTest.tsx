import { Screen } from '@/shell/widgets/Screen';

import { VoiceToSpeech } from './VoiceToSpeech';

/** The dictation sheet as a route. Without a host to open it, it stays closed. */
export const VoiceTest = () => (
  <Screen title="Voice Test">
    <VoiceToSpeech />
  </Screen>
);
