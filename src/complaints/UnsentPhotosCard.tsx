/*
 * Shows a card for each ticket whose photo upload has failed, with buttons to send the photos
 * again or to drop them. Both buttons work by ticket id on the shared list in `unsentPhotos`, and
 * the cards follow that list through its hook. A successful send or a discard takes the ticket off
 * the list, so its card disappears without any state here.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { square } from '@/capture/photos/Tile';
import { alertFailure, confirm, showToast } from '@/shell/dialogs';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Card } from '@/shell/widgets/Card';
import { Photo } from '@/shell/widgets/Photo';

import { discardPhotos, SaveMediaRecords, useUnsentPhotos, type UnsentPhotos } from './unsentPhotos';

async function sendAgain({ complaintId }: UnsentPhotos) {
  const failure = await SaveMediaRecords(complaintId);
  if (failure) alertFailure(failure);
  else showToast('The photos have been sent');
}

async function discard({ complaintId }: UnsentPhotos) {
  // The answer is awaited first because discarding also forgets the queued save; the registered
  // ticket itself is not touched.
  if (await confirm({ title: 'Discard Photos', text: 'The ticket stays without them.', no: 'No', yes: 'Yes', destructive: true }))
    discardPhotos(complaintId);
}

/** One card for each registered ticket whose photos could not be sent. */
export function UnsentPhotosCard() {
  // A new try sets `isSending` but leaves `hasFailed` true, so the card stays visible during it. A
  // first upload that is still running has no card.
  const failed = useUnsentPhotos().filter(({ hasFailed }) => hasFailed);
  return failed.map((ticket) => (
    <Card key={ticket.complaintId} apart>
      <AppText kind="label" color={ticket.isSending ? 'text' : 'red'}>
        {`Photos not sent yet: ${ticket.nature}`}
      </AppText>
      <ScrollView horizontal keyboardShouldPersistTaps="handled" contentContainerStyle={styles.photos}>
        {ticket.photos.map(({ ImgPath }, index) => (
          <View key={index} style={square}>
            <Photo address={ImgPath} size={76} />
          </View>
        ))}
      </ScrollView>
      <ButtonRow>
        <Button title="Discard" kind="refuse" disabled={ticket.isSending} onPress={() => discard(ticket)} />
        <Button title="Send photos" kind="second" busy={ticket.isSending} onPress={() => sendAgain(ticket)} />
      </ButtonRow>
    </Card>
  ));
}

const styles = StyleSheet.create({ photos: { gap: space.part } });
