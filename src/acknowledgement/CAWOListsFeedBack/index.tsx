import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useDrawingPad } from '@/capture/signature/useDrawingPad';
import { alert } from '@/shell/dialogs';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { useParams } from '@/shell/navigation';
import { useFields } from '@/shell/store';
import { resetFields } from '@/shell/store/resetFields';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Footer } from '@/shell/widgets/Footer';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { Screen } from '@/shell/widgets/Screen';
import { TextButton } from '@/shell/widgets/TextButton';
import { ContactFields, type Contact } from '@/steps/occupant/ContactFields';
import { Rating } from '@/steps/occupant/Rating';

import { closedModules } from '../closedModules';
import { useSubmission } from './useSubmission';

const titles = { name: 'Occupant Name', email: 'Occupant Email', mobile: 'Occupant Number' };
const placeholders = { name: 'Name', email: 'Email', mobile: 'Number' };

/** One rating, remark and signature from the customer for all the selected work orders. */
export function CAWOListsFeedBack() {
  const params = useParams('CAWOListsFeedBack');
  const { asksContact, signatureField } = closedModules[params.ShowListedWOModule];
  const { StarRating } = useFields('StarRating');
  const [contact, setContact] = useState<Contact>({ name: '', email: '', mobile: '' });
  const [rating, setRating] = useState<number | null>(null);
  const [remarks, setRemarks] = useState('');
  const { pad, strokes, clear, toPng } = useDrawingPad('Occupant Signature *');
  const [busy, submit] = useSubmission(params);
  useUnsent([rating, strokes.length], busy);

  useEffect(() => {
    resetFields(['SignDrag', 'BDMOccuSign', 'PPMOccuSign', 'CCMRatings']);
    // A work order in progress would take a leftover record for its own occupant's signature.
    return () => resetFields([signatureField]);
  }, [signatureField]);

  const ResetSign = () => {
    clear();
    resetFields([signatureField]);
  };

  const Signsave = () => {
    if (rating === null) return alert('Please give rating before submit');
    if (remarks === '') return alert('Please enter remarks before submit');
    if (strokes.length === 0) return alert('Please put occupant signature');
    return submit({ rating, remarks, contact }, () => new Promise((resolve) => toPng(resolve)));
  };

  return (
    <Screen title="Occupant Details" footer={<Footer title="Submit" busy={busy} nextBtn={Signsave} />}>
      <View pointerEvents={busy ? 'none' : 'auto'} style={styles.form}>
        {asksContact && (
          <Card>
            <ContactFields
              value={contact}
              titles={titles}
              placeholders={placeholders}
              max={250}
              onChange={(part, text) => setContact((current) => ({ ...current, [part]: text }))}
            />
          </Card>
        )}
        <Card>
          <Rating title="Rate our service *" scale={StarRating} value={rating} onChange={setRating} />
        </Card>
        <Card>
          <Mytextinput title="Occupant Remarks *" placeholder="Remarks" maxLength={250} value={remarks} onChangeText={setRemarks} />
        </Card>
        <Card apart>
          <View style={styles.heading}>
            <AppText kind="label">Occupant Signature *</AppText>
            <TextButton text="Clear" label="Clear Occupant Signature" onPress={ResetSign} />
          </View>
          {pad}
        </Card>
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  form: { gap: space.cards },
  heading: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
});
