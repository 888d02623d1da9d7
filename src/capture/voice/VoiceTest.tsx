import { useState } from 'react';

import { cdispatch, useFields } from '@/shell/store';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Card } from '@/shell/widgets/Card';
import { Screen } from '@/shell/widgets/Screen';

import { VoiceToSpeech } from './VoiceToSpeech';

/** A test screen for dictation: shows the recognised text. */
export function VoiceTest() {
  const { Voicetext } = useFields('Voicetext');
  const [open, setOpen] = useState(false);

  const dictate = () => {
    setOpen(true);
    cdispatch({ type: 'VoiceStart', payload: true });
  };

  return (
    <Screen title="Voice Test">
      {Voicetext !== '' && (
        <Card>
          <AppText kind="input">{Voicetext}</AppText>
        </Card>
      )}
      <Card>
        <Button title="Speak" icon={{ name: 'microphone' }} onPress={dictate} />
      </Card>
      <VoiceToSpeech showsheet={open} isvisible={() => setOpen(false)} submitdata={() => setOpen(false)} />
    </Screen>
  );
}
