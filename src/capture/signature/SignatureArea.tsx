import { Image } from 'expo-image';
import { useImperativeHandle, useRef, useState, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';

import { useBusy } from '@/shell/hooks/useBusy';
import { useFields, useWatch } from '@/shell/store';
import { line, radius, space, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Dots } from '@/shell/widgets/Dots';
import { TextButton } from '@/shell/widgets/TextButton';

import type { Removal } from '../media/mediaStore';
import { DeleteSignature, isSentByPage, repeatSignature, type Drawing } from './signature';
import { SignaturePad, type SignaturePadHandle } from './SignaturePad';
import { slotOf } from './signatureSlots';

export type SignatureHandle = {
  /** Call it before the page is left: saves what was drawn. Ends when it is held; its way to the service goes on. */
  Signsave(): Promise<void>;
};

type Props = Drawing & { title: string; removal?: Removal; ref?: Ref<SignatureHandle> };

/** A signature on a page: the pad to draw it, or the picture of the one that is there. */
export function SignatureArea({ title, removal, ref, ...drawing }: Props) {
  const { value } = drawing;
  const name = title.replace('*', '').trim();
  const { field } = slotOf(value);
  const {
    [field]: [record],
  } = useFields(field);
  const pad = useRef<SignaturePadHandle>(null);
  const [busy, run] = useBusy();
  // Where each stroke is saved at once, the pad stays until the page is left: a name has more than one stroke.
  const [isOpen, setOpen] = useState(record === undefined);
  const showsPad = record === undefined || (isOpen && isSentByPage(drawing));

  useWatch([], () => {
    if (record?.AdminImageIDPK === null) repeatSignature(value);
  });
  useImperativeHandle(ref, () => ({ Signsave: async () => pad.current?.getAlert() }));

  const remove = () =>
    run(async () => {
      await DeleteSignature(value, removal);
      setOpen(true);
    });

  return (
    <View style={styles.area}>
      <View style={styles.heading}>
        <AppText kind="label">{title}</AppText>
        {busy ? (
          <Dots label="Removing" />
        ) : showsPad ? (
          <TextButton text="Clear" label={`Clear ${name}`} onPress={() => pad.current?.ResetSign()} />
        ) : (
          <TextButton text="Remove" label={`Remove ${name}`} color="red" onPress={remove} />
        )}
      </View>
      {showsPad ? (
        <SignaturePad ref={pad} label={title} {...drawing} />
      ) : (
        <Image source={{ uri: record.base64 }} contentFit="contain" accessible accessibilityLabel={title} style={styles.picture} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { gap: space.part },
  heading: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  picture: {
    height: moderatescale(110),
    borderWidth: 1,
    borderColor: line.edge,
    borderRadius: radius.card,
    backgroundColor: surface.card,
  },
});
