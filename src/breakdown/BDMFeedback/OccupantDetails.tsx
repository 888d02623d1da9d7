import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { alert, refuse } from '@/shell/dialogs';
import { isEmail } from '@/shell/isEmail';
import { cdispatch, useFields } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import { space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import type { Cleaning } from '@/shell/widgets/cleaningNotice';
import { Footer } from '@/shell/widgets/Footer';
import { Icon } from '@/shell/widgets/Icon';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';
import { ContactFields } from '@/steps/occupant/ContactFields';

import { correctOccupant } from './correctedOccupant';

const title = 'Edit Occupant Details';
const draftFields = { name: 'CCMOccupantName', email: 'CCMOccupantEmail', mobile: 'CCMOccupantMobile' } as const;

type Props = {
  /** The cleaning that the stage's record gives the name. */
  nameCleaning?: Cleaning;
};

/** Who gives the feedback, with a sheet to correct the details. */
export function OccupantDetails({ nameCleaning }: Props) {
  const [row = {}] = useFields('SelectedCCmComplaint').SelectedCCmComplaint;
  const [isEditing, setEditing] = useState(false);

  const edit = () => {
    cdispatch({ type: draftFields.name, payload: String(row.ComplainerName ?? '') });
    cdispatch({ type: draftFields.email, payload: String(row.Email ?? '') });
    cdispatch({ type: draftFields.mobile, payload: String(row.ContactNo ?? '') });
    setEditing(true);
  };

  return (
    <View>
      <Pressable role="button" accessibilityLabel={title} onPress={edit} style={({ pressed }) => [styles.edit, pressed && styles.pressed]}>
        <Icon name="pencil-outline" size={20} />
        <AppText kind="tile" color="blue">
          {title}
        </AppText>
      </Pressable>
      <AppText kind="strong" style={styles.centered}>
        {`Hi ${row.ComplainerName ?? ''}`}
      </AppText>
      {[row.Email, row.ContactNo].filter(hasValue).map((detail, index) => (
        <AppText key={index} style={styles.centered}>
          {detail}
        </AppText>
      ))}
      {isEditing && <EditSheet nameCleaning={nameCleaning} onClose={() => setEditing(false)} />}
    </View>
  );
}

function EditSheet({ nameCleaning, onClose }: Props & { onClose(): void }) {
  const {
    CCMOccupantName: name,
    CCMOccupantEmail: email,
    CCMOccupantMobile: mobile,
  } = useFields('CCMOccupantName', 'CCMOccupantEmail', 'CCMOccupantMobile');

  const UpdateOccupant = () => {
    if (refuse(email === '' || isEmail(email) ? undefined : ['email', 'Please enter valid email id.'], alert)) return;
    correctOccupant({ ComplainerName: name, Email: email, ContactNo: mobile });
    onClose();
  };

  return (
    <Sheet title={title} onClose={onClose} footer={<Footer title="Update" nextBtn={UpdateOccupant} />}>
      <SheetBody>
        <ContactFields
          titles={{ name: 'Occupant Name', email: 'Occupant Email', mobile: 'Occupant Mobile' }}
          max={250}
          nameCleaning={nameCleaning}
          value={{ name, email, mobile }}
          onChange={(part, payload) => cdispatch({ type: draftFields[part], payload })}
        />
      </SheetBody>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  edit: {
    alignSelf: 'flex-end',
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.pair,
    minHeight: moderatescale(44),
    marginTop: -space.part,
  },
  pressed: { opacity: 0.6 },
  centered: { textAlign: 'center' },
});
