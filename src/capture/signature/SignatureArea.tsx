/*
 * Shows one signature slot either as a pad to draw on or as a picture, with Clear or Remove to
 * match. The picture comes from the unsaved save if there is one, otherwise from the slot's record
 * in the store. The page calls `Signsave` through the ref before it moves on, and that either
 * repeats the queued save or has the pad put its drawing in the slot.
 */
import { useImperativeHandle, useRef, useState, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';

import { useBusy } from '@/shell/hooks/useBusy';
import { useFields, useWatch } from '@/shell/store';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Dots } from '@/shell/widgets/Dots';
import { TextButton } from '@/shell/widgets/TextButton';

import { useUnsaved } from '../media/unsavedMedia';
import { DeleteSignature, isSentByPage, restoreUnsaved, signatureGroup, type Drawing } from './signature';
import { SignatureImage } from './SignatureImage';
import { SignaturePad, type SignaturePadHandle } from './SignaturePad';
import { slotOf } from './signatureSlots';

export type SignatureHandle = {
  /** Call before leaving the page: saves a new drawing or retries a failed one. It does not wait for the service. */
  Signsave(): Promise<void>;
};

type Props = Drawing & {
  title: string;
  ref?: Ref<SignatureHandle>;
};

/** A signature on a page: the pad, or the image of the existing signature. */
export function SignatureArea({ title, ref, ...drawing }: Props) {
  const { value, removal } = drawing;
  // "Technician Signature *" becomes "Technician Signature" in the button labels.
  const name = title.replace('*', '').trim();
  const { field, drawn } = slotOf(value);
  const {
    [field]: [record],
  } = useFields(field);
  const unsaved = useUnsaved(signatureGroup(value));
  const image = unsaved?.preview ?? record?.base64;
  const pad = useRef<SignaturePadHandle>(null);
  const [busy, run] = useBusy();
  // Where every stroke is stored at once, the pad stays open for the next stroke.
  const [isOpen, setOpen] = useState(record === undefined);
  // Without an image the pad always shows. With one it shows only where the page sends the
  // signature itself and the pad was open.
  const showsPad = image === undefined || (isOpen && isSentByPage(drawing));

  // Not every slot has a drawn flag, so it is watched only where there is one.
  useWatch(drawn ? [field, drawn] : [field], () => restoreUnsaved(drawing));
  useImperativeHandle(ref, () => ({
    Signsave: async () => {
      // The retry is not awaited, so a slow service can't hold the page. The pad is awaited,
      // because its picture must be in the slot first; when the image is shown there is no pad and
      // nothing to wait for.
      if (unsaved) void unsaved.pending.again(unsaved.key);
      else await pad.current?.getAlert();
    },
  }));

  const remove = () =>
    run(async () => {
      await DeleteSignature(value, removal);
      setOpen(true);
    });

  return (
    <View style={styles.area}>
      <View style={styles.heading}>
        <AppText kind="label">{title}</AppText>
        {unsaved?.state === 'saving' && <Dots label={`Saving ${name}`} />}
        {busy ? (
          <Dots label="Removing" />
        ) : showsPad ? (
          <TextButton text="Clear" label={`Clear ${name}`} onPress={() => pad.current?.ResetSign()} />
        ) : (
          <TextButton text="Remove" label={`Remove ${name}`} color="red" onPress={remove} />
        )}
      </View>
      {showsPad ? <SignaturePad ref={pad} label={title} {...drawing} /> : <SignatureImage title={title} image={image} unsaved={unsaved} />}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { gap: space.part },
  heading: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
});
