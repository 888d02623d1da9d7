/*
 * Shows a drawing area for the watchman's signature with buttons to close and to save. The save
 * button reaches into the area through a ref, since the drawing is held there and not in this
 * dialog.
 */
import { useRef } from 'react';

import { SignatureArea, type SignatureHandle } from '@/capture/signature/SignatureArea';
import { useFields } from '@/shell/store';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Panel } from '@/shell/widgets/Panel';

export const watchmanTitle = 'Watch Man Signature';

/** The optional signature of the site's watchman. Closing without "save" discards the drawing. */
export function WatchmanDialog({ onClose }: { onClose(): void }) {
  // Once the store holds a signature the save button disappears, so it cannot be saved a second
  // time from here.
  const { PPMWMTechSign } = useFields('PPMWMTechSign');
  const signature = useRef<SignatureHandle>(null);
  return (
    <Panel label={watchmanTitle} onBackKey={onClose}>
      <SignatureArea ref={signature} title={watchmanTitle} value="13" param="WM" ImgCode="26" ModFormID={784} />
      <ButtonRow>
        <Button title="Close" kind="neutral" onPress={onClose} />
        {PPMWMTechSign.length === 0 && <Button title="save" kind="accept" onPress={() => void signature.current?.Signsave()} />}
      </ButtonRow>
    </Panel>
  );
}
