/*
 * Shows one of two views, chosen by the first row of HouseKeepingTechSign in the store. With a
 * row, it draws the saved picture under a heading whose Clear runs DeleteSignature; without one,
 * it draws the pad. The caller's ref is handed only to the pad, so there is nothing behind it
 * while a picture is shown.
 */
import type { ComponentProps } from 'react';

import { useUnsaved } from '@/capture/media/unsavedMedia';
import { DeleteSignature, restoreUnsaved, signatureGroup } from '@/capture/signature/signature';
import { SignatureImage } from '@/capture/signature/SignatureImage';
import { useBusy } from '@/shell/hooks/useBusy';
import { useFields, useWatch } from '@/shell/store';
import { Card } from '@/shell/widgets/Card';

import { path } from '../requests';
import { SignatureHeading } from './SignatureHeading';
import { WashroomSignaturePad } from './WashroomSignaturePad';

/**
 * The pad, the restore and the deletion all take their values from this one object, so they keep
 * working on the same picture.
 */
const drawing = { value: '5', param: 'Tech', ImgCode: '21', ModFormID: 914, removal: { path, withKeys: true } } as const;

type Props = { number: string; ref?: ComponentProps<typeof WashroomSignaturePad>['ref'] };

/** The janitor's signature: the pad, or the saved picture. */
export function SignatureCard({ number, ref }: Props) {
  const [record] = useFields('HouseKeepingTechSign').HouseKeepingTechSign;
  const unsaved = useUnsaved(signatureGroup(drawing.value));
  const [isClearing, run] = useBusy();
  useWatch([], () => restoreUnsaved(drawing));

  return (
    <Card apart>
      {record ? (
        <>
          <SignatureHeading
            busy={isClearing || unsaved?.state === 'saving'}
            onClear={() => run(() => DeleteSignature(drawing.value, drawing.removal))}
          />
          <SignatureImage title="Signature" image={record.base64} unsaved={unsaved} />
        </>
      ) : (
        <WashroomSignaturePad ref={ref} {...drawing} wono={number} name="HouseKeeping" />
      )}
    </Card>
  );
}
