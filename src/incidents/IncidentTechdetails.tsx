/*
 * Collects the photos and the technician's signature and hands them, with the incident that the
 * first page left in the store, to RegisterIncident. What can still be edited follows the shared
 * progress: anything that was sent, or may have been, is shown but can't be changed. Register can
 * be tapped again after a failure, and the registration then goes on from the step that stopped.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { PhotoStripCard } from '@/capture/photos/PhotoStrip';
import { usePhotos } from '@/capture/photos/usePhotos';
import { SignatureArea, type SignatureHandle } from '@/capture/signature/SignatureArea';
import { SignatureImage } from '@/capture/signature/SignatureImage';
import { alert, refuse, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { goBack } from '@/shell/navigation';
import { getState, useWatch } from '@/shell/store';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Footer } from '@/shell/widgets/Footer';
import { Screen } from '@/shell/widgets/Screen';

import { incidentPhotos, technicianSignature } from './pictures';
import { RegisterIncident, useProgress } from './registration';
import { RegistrationStatus } from './RegistrationStatus';

const signatureTitle = 'Technician Signature *';
/**
 * Rejects on every call, since an incident has no id that a photo could belong to before it is
 * registered.
 */
const noOwnerYet = () => Promise.reject(new Error('The incident is not saved yet'));

/** The second page of a new incident: photos, the technician's signature, and Register. */
export function IncidentTechdetails() {
  const photos = usePhotos(incidentPhotos, noOwnerYet);
  const signatureArea = useRef<SignatureHandle>(null);
  const { busy, phase, unanswered } = useProgress();
  const [, run] = useBusy(undefined, { isSave: true });
  // A change to photos that have been sent would not reach the service.
  const arePhotosLocked = busy || phase === 'photos' || unanswered !== undefined;
  // The copy keeps everything else from usePhotos and only marks each tile as not removable, so
  // locked photos stay visible. It asks for the 'incident' tiles by name because the strip below
  // shows just that list.
  const lockedPhotos = { ...photos, tiles: () => photos.tiles('incident').map((tile) => ({ ...tile, removable: false })) };

  useWatch([], () => reloadOverviews(''));

  const register = async () => {
    // A photo that is still being written may be missing from Incidentimages, and the incident
    // would then be sent without it.
    if (photos.saving) return alert('Previous image is saving please wait...');
    // The last stroke may not be in the store yet.
    await signatureArea.current?.Signsave();
    // The store is read only after Signsave has finished. Values taken before the await would lack
    // the last stroke.
    const { IncidentDetails, Incidentimages, PPMTechSign, PPMTechSignDrag } = getState();
    // Each field holds a list of which only the first record counts. An empty list gives
    // undefined, which the next two checks catch.
    const [[incident], [signature]] = [IncidentDetails, PPMTechSign];
    if (PPMTechSignDrag === '' || !signature) return void refuse(['signature', 'Signature should not be empty']);
    if (!incident) return showToast('Incident should not be empty');
    // After an unanswered save, sendRemaining puts the pictures of that attempt in place of the
    // ones passed here, so a retry may safely pass the current store again.
    await run(() => RegisterIncident({ incident, photos: Incidentimages, signature }));
  };

  // While a registration is being sent, the title bar's back button does nothing, but the back key
  // still leaves, and the registration then goes on without the screen. A signature whose save got
  // no answer is shown as a picture instead of a drawing area, because the retry sends exactly
  // that one. The ref is then null, and register skips Signsave.
  return (
    <Screen
      title="Incident"
      onBack={() => void (busy || goBack())}
      onBackKey={goBack}
      footer={
        <>
          <RegistrationStatus action="Register" />
          <Footer title="Register" busy={busy} nextBtn={register} />
        </>
      }
    >
      <PhotoStripCard photos={arePhotosLocked ? lockedPhotos : photos} list="incident" disabled={arePhotosLocked} />
      <Card>
        <View pointerEvents={busy ? 'none' : 'auto'} style={styles.signature}>
          {unanswered?.signature ? (
            <>
              <AppText kind="label">{signatureTitle}</AppText>
              <SignatureImage title={signatureTitle} image={unanswered.signature.base64} unsaved={undefined} />
            </>
          ) : (
            <SignatureArea ref={signatureArea} title={signatureTitle} {...technicianSignature} />
          )}
        </View>
      </Card>
    </Screen>
  );
}

const styles = StyleSheet.create({ signature: { gap: space.part } });
