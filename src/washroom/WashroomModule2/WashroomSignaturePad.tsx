import { format } from 'date-fns/format';
import { useImperativeHandle, useRef, type Ref } from 'react';

import { withoutSlashes } from '@/capture/media/mediaRecord';
import type { Drawing } from '@/capture/signature/signature';
import { SignaturePad, type SignaturePadHandle } from '@/capture/signature/SignaturePad';
import { refuse } from '@/shell/dialogs';

import { SignatureHeading } from './SignatureHeading';

type Props = Omit<Drawing, 'nameOf'> & {
  /** The work-order number, which begins the stored file name. */
  wono: string;
  /** The module's word in the stored file name. */
  name: string;
  /** `getAlert` saves a drawing, and clears the pad when there is none. */
  ref?: Ref<Pick<SignaturePadHandle, 'getAlert'>>;
};

/** A signature pad with its own Save button. It stores the drawing under the current job's technician record. */
export function WashroomSignaturePad({ wono, name, ref, ...drawing }: Props) {
  const pad = useRef<SignaturePadHandle>(null);
  const ResetSign = () => pad.current?.ResetSign();
  const saveOr = async (whenEmpty: () => void) => (pad.current?.isDrawn() ? pad.current.getAlert() : whenEmpty());
  const SaveSign = () => saveOr(() => void refuse(['signature', 'Technician signature should not be empty']));
  useImperativeHandle(ref, () => ({ getAlert: () => saveOr(ResetSign) }));

  return (
    <>
      <SignatureHeading onClear={ResetSign} onSave={SaveSign} />
      <SignaturePad
        ref={pad}
        label="Signature"
        {...drawing}
        nameOf={(signname) => `${withoutSlashes(String(wono))}-${name}${format(new Date(), 'ss')}${signname}`}
      />
    </>
  );
}
