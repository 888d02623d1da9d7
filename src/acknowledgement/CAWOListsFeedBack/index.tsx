/*
 * Collects a rating, remarks, a signature and, for some modules, contact details, and checks them
 * before it hands them to `useSubmission`. That hook exports the drawing, saves it and then
 * acknowledges the work orders with the id of the saved signature. While it is busy the form takes
 * no touches, so the entries can't change under a running submission.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useDrawingPad } from '@/capture/signature/useDrawingPad';
import { alert, refuse } from '@/shell/dialogs';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { useParams } from '@/shell/navigation';
import { useFields } from '@/shell/store';
import { resetFields } from '@/shell/store/resetFields';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Footer } from '@/shell/widgets/Footer';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { RefusableArea } from '@/shell/widgets/RefusableArea';
import { Screen } from '@/shell/widgets/Screen';
import { TextButton } from '@/shell/widgets/TextButton';
import { ContactFields, type Contact } from '@/steps/occupant/ContactFields';
import { Rating } from '@/steps/occupant/Rating';

import { closedModules } from '../closedModules';
import { useSubmission } from './useSubmission';

/**
 * The keys are the parts of `Contact`, here and in the placeholders.
 */
const titles = { name: 'Occupant Name', email: 'Occupant Email', mobile: 'Occupant Number' };
const placeholders = { name: 'Name', email: 'Email', mobile: 'Number' };

/** One rating, remark and signature from the customer for all the selected work orders. */
export function CAWOListsFeedBack() {
  const params = useParams('CAWOListsFeedBack');
  // True for `PPM` and false for `BDM`. Without the card the contact keeps its empty texts, which
  // are still handed to `submit`.
  const { asksContact } = closedModules[params.ShowListedWOModule];
  // The scale comes from the store, while the chosen rating stays in this page.
  const { StarRating } = useFields('StarRating');
  const [contact, setContact] = useState<Contact>({ name: '', email: '', mobile: '' });
  // Null means not rated yet. The check compares with null, so a rating of 0 would count as given.
  const [rating, setRating] = useState<number | null>(null);
  const [remarks, setRemarks] = useState('');
  const { pad, strokes, clear, toPng } = useDrawingPad('Occupant Signature *');
  const [busy, submit] = useSubmission(params);
  useUnsent([rating, strokes.length], busy);

  // Clears what a work order's own occupant page may have left in the store.
  useEffect(() => resetFields(['SignDrag', 'BDMOccuSign', 'PPMOccuSign', 'CCMRatings']), []);

  // Stops at the first thing missing, from the top of the form down. The names 'rating' and
  // 'remarks' must stay equal to the `name` of their fields below. Contact details are optional
  // and are not checked.
  const Signsave = () => {
    if (rating === null) return void refuse(['rating', 'Please give rating before submit'], alert);
    if (remarks === '') return void refuse(['remarks', 'Please enter remarks before submit'], alert);
    if (strokes.length === 0) return void refuse(['signature', 'Please put occupant signature'], alert);
    // `toPng` reports through a callback, so a promise is put around it for `submit` to await. It
    // is passed as a function, so the drawing is exported only once the submission runs, not when
    // a check has refused the form.
    return submit({ rating, remarks, contact }, () => new Promise((resolve) => toPng(resolve)));
  };

  // A contact change builds on the latest state, so parts filled in quick succession don't
  // overwrite each other.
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
          <RefusableArea name="rating" value={rating}>
            <Rating title="Rate our service *" scale={StarRating} value={rating} onChange={setRating} />
          </RefusableArea>
        </Card>
        <Card>
          <Mytextinput
            name="remarks"
            title="Occupant Remarks *"
            placeholder="Remarks"
            maxLength={250}
            value={remarks}
            onChangeText={setRemarks}
          />
        </Card>
        <Card apart>
          <View style={styles.heading}>
            <AppText kind="label">Occupant Signature *</AppText>
            <TextButton text="Clear" label="Clear Occupant Signature" onPress={clear} />
          </View>
          {pad}
        </Card>
      </View>
    </Screen>
  );
}

/**
 * The view that blocks touches stands around the cards, so it sets the gap between them itself.
 */
const styles = StyleSheet.create({
  form: { gap: space.cards },
  heading: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
});
