import { useRef, useState, type Ref } from 'react';

import type { Drawing } from '@/capture/signature/signature';
import { SignatureArea, type SignatureHandle } from '@/capture/signature/SignatureArea';
import { VoiceToSpeech } from '@/capture/voice/VoiceToSpeech';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { cleanText } from '@/shell/service/cleanText';
import { cdispatch, getState, useFields } from '@/shell/store';
import { Card } from '@/shell/widgets/Card';
import { RemarksField } from '@/shell/widgets/RemarksField';

import type { ClosingLists } from './pickLists/lists';
import { PickListField } from './pickLists/PickListField';

type Props = {
  /** Left out when the work order is not being closed. */
  lists?: ClosingLists;
  signature: Pick<Drawing, 'value' | 'ImgCode' | 'ModFormID'>;
  signatureRef: Ref<SignatureHandle>;
  /** The dictation sheet stays open after a result, until it is cancelled. */
  keepsDictationOpen?: boolean;
};

/** What a technician states at the end of a stage: the closing pick lists, remarks and signature. */
export function ClosingSection({ lists, signature, signatureRef, keepsDictationOpen = false }: Props) {
  return (
    <>
      <Card apart>
        {lists && Object.values(lists).map((list) => <PickListField key={list.kind} list={list} />)}
        <TechnicianRemarks keepsDictationOpen={keepsDictationOpen} />
      </Card>
      <Card>
        <SignatureArea ref={signatureRef} title="Technician Signature *" param="Tech" {...signature} />
      </Card>
    </>
  );
}

const setRemarks = (text: string) => cdispatch({ type: 'CCMEmpFeedBack', payload: text });

/** A component of its own, so that a keystroke renders nothing else on the page. */
function TechnicianRemarks({ keepsDictationOpen }: { keepsDictationOpen: boolean }) {
  const { CCMEmpFeedBack } = useFields('CCMEmpFeedBack');
  const [isDictating, setIsDictating] = useState(false);
  const isCancelled = useRef(false);
  const isMounted = useIsMounted();

  const startDictation = () => {
    isCancelled.current = false;
    setIsDictating(true);
    cdispatch({ type: 'VoiceStart', payload: true });
  };
  const cancelDictation = () => {
    isCancelled.current = true;
    setIsDictating(false);
  };
  const takeDictation = (text: string) => {
    // The last words can arrive after the page has closed, when another work order may be open.
    if (!isMounted()) return;
    // A dictation replaces the remarks, but one that was cancelled must not cost what is there.
    if (!isCancelled.current || getState().CCMEmpFeedBack === '') setRemarks(text);
    if (!keepsDictationOpen) setIsDictating(false);
  };

  return (
    <>
      <RemarksField
        title="Technician Remarks *"
        value={CCMEmpFeedBack}
        onChangeText={setRemarks}
        max={250}
        cleaning={cleanText}
        onDictate={startDictation}
      />
      <VoiceToSpeech showsheet={isDictating} isvisible={cancelDictation} submitdata={takeDictation} />
    </>
  );
}
