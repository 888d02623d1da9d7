/*
 * Shows the remarks box and the signature area of a sign-off, with the signer's word in both
 * titles. The signature ref comes from the caller, which needs it to deal with the drawing before
 * it navigates.
 */
import type { Ref } from 'react';

import { SignatureArea, type SignatureHandle } from '@/capture/signature/SignatureArea';
import { cleanText } from '@/shell/service/cleanText';
import { cdispatch, useFields } from '@/shell/store';
import { Card } from '@/shell/widgets/Card';
import { RemarksField } from '@/shell/widgets/RemarksField';

import type { SignOff } from './signOff';

export function SignOffFields({ signer, remarksField, signature, signatureRef }: SignOff & { signatureRef: Ref<SignatureHandle> }) {
  // remarksField serves twice: as the field to read here and as the action type that writes the
  // text back.
  const { [remarksField]: remarks } = useFields(remarksField);
  return (
    <>
      <Card>
        <RemarksField
          name="remarks"
          title={`${signer} Remarks *`}
          max={250}
          cleaning={cleanText}
          value={remarks}
          onChangeText={(text) => cdispatch({ type: remarksField, payload: text })}
        />
      </Card>
      <Card>
        <SignatureArea ref={signatureRef} title={`${signer} Signature *`} {...signature} />
      </Card>
    </>
  );
}
