/*
 * Lets the user edit an asset's location, type, serial number and dates and add pictures, then
 * saves all of it in one step. Entries live in `change`, pictures in the store, where `usePhotos`
 * and the loading functions share them. An update passes validation and a confirmation, then sends
 * the register change and the pictures side by side. Only when both succeed is success announced
 * and the page left; otherwise the entries stay for another attempt.
 */
import { isValid } from 'date-fns/isValid';
import { useState } from 'react';

import { PhotoStrip } from '@/capture/photos/PhotoStrip';
import { dropStoredKept, saveKept } from '@/capture/photos/savePhotos';
import { usePhotos } from '@/capture/photos/usePhotos';
import { alert, confirm, failureText, refuse, alertFailure, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { commonSelect, isInconclusive } from '@/shell/service';
import { useWatch } from '@/shell/store';
import type { AssetDetailRow } from '@/shell/store/records';
import { Card } from '@/shell/widgets/Card';
import { DateField } from '@/shell/widgets/DateField';
import { Footer } from '@/shell/widgets/Footer';
import { IconButton } from '@/shell/widgets/IconButton';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { Screen } from '@/shell/widgets/Screen';

import { changeRefusal, corrected, registered, serialNoOf, updateSlots, type AssetChange } from './assetChange';
import { forgetNewImages, loadAssetImages } from './assetImages';
import { assetPhotos } from './assetPhotos';
import { Picks } from './Picks';

type Props = {
  /** The asset being edited. It must also be in `AssetDetailsSingleData`, which decides whose pictures are shown. */
  asset: AssetDetailRow;
  /** Called once the change is saved, to reload the asset. */
  onSaved(asset: AssetDetailRow): Promise<unknown>;
  /** Called after the success message is closed. */
  onDone(): void;
  onBack(): void;
};

const dates = [
  ['manufactured', 'Asset Manufacture Date'],
  ['hydrant', 'Asset Hydrant Date'],
] as const;

/** Edits an asset and adds pictures. Entries are kept until the service accepts them. */
export function AssetForm({ asset, onSaved, onDone, onBack }: Props) {
  // Read only when the form mounts. A new `asset` after a save or reload therefore doesn't
  // overwrite what the user has entered.
  const [change, setChange] = useState(() => registered(asset));
  /** True after a refused save attempt. */
  const [isRefused, setIsRefused] = useState(false);
  const [saving, save] = useBusy(`update of asset ${asset.AssetIDPK}`);
  // Separate from `saving`: loading the stored pictures disables just the photo strip, not the
  // other fields.
  const [listing, list] = useBusy();
  const isMounted = useIsMounted();
  const photos = usePhotos(assetPhotos, async () => asset.AssetIDPK);
  // New pictures count as unsent entries too; the removable tiles stand for them.
  useUnsent([change, photos.tiles('pictures').filter(({ removable }) => removable).length], saving);
  const [listFailure, setListFailure] = useState<string>();
  // A successful load resolves with undefined, which also removes an earlier failure message.
  const LoadAssetImages = () => list(() => loadAssetImages(asset.AssetIDPK).then(setListFailure));
  useWatch([], () => void LoadAssetImages());

  // Merges into the `change` of this render, so fields that change together belong in one call; a
  // second call in the same handler would undo the first.
  const set = (part: Partial<AssetChange>) => setChange({ ...change, ...part });

  /** A photo that is still being processed would be left out of the save. */
  const isPhotoUnderway = () => {
    if (photos.saving) void alert('Previous image is saving please wait...');
    return photos.saving;
  };

  const backAction = () => {
    if (isPhotoUnderway()) return;
    // Keep the pictures while their upload is running.
    if (!saving) forgetNewImages();
    onBack();
  };

  // Resolves with the failure that left pictures unsaved, or undefined when they are stored. After
  // an inconclusive failure, `dropStoredKept` decides whether the pictures count as stored after
  // all.
  const SaveAssetImages = async () => {
    const unsaved = await saveKept(assetPhotos, asset.AssetIDPK);
    // A picture that was stored without a response would be shown twice: as the register's and as a new one.
    const isStored = unsaved && isInconclusive(unsaved) && (await dropStoredKept(assetPhotos, asset.AssetIDPK));
    // Has to follow the drop, because the reload keeps every new picture in the store beside the
    // stored ones. It also runs after a failed upload.
    await LoadAssetImages();
    return isStored ? undefined : unsaved;
  };

  // Sends the register change and the pictures together and waits for both, so a refusal of one
  // doesn't stop the other. A retry sends the register values again, along with the pictures still
  // unsaved.
  const UpdateAssetRegister = async (saved: () => void) => {
    const updating = commonSelect('UPDATEASSETREGISTRY', updateSlots(asset, change));
    const [update, unsavedPhoto] = await Promise.all([updating, SaveAssetImages()]);
    // Runs even if the pictures failed, since the register already has the new values.
    if (update.ok) await onSaved(corrected(asset, change));
    // The register's failure goes before that of the pictures. If both fail, only the first is
    // explained, but the message below names both: 'your changes and your new pictures'.
    const failed = update.ok ? unsavedPhoto : update;
    // Once the form is gone, the user can't see which entries are left, so the message names the
    // asset and what was not confirmed.
    if (failed && !isMounted()) {
      const unsaved = [!update.ok && 'your changes', unsavedPhoto && 'your new pictures'].filter(Boolean).join(' and ');
      return void alert(`Asset ${asset.EquipmentName ?? ''}: update not finished`, `${failureText(failed)}\nNot confirmed: ${unsaved}.`);
    }
    if (!update.ok) return toastFailure(update);
    if (unsavedPhoto) return alertFailure(unsavedPhoto);
    // Reached only when the register and the pictures both succeeded.
    saved();
    await alert('Update Successful !', 'Your asset details have been successfully updated in the Asset Registry.');
    // Don't navigate if the user left during the update.
    if (isMounted()) onDone();
  };

  const ValidateAssetUpdate = async () => {
    const refusal = changeRefusal(change);
    // Set on every attempt, so the marks on empty pickers disappear again once validation passes.
    setIsRefused(refusal !== undefined);
    if (refuse(refusal)) return;
    // Checked before the confirmation, so the user isn't asked about an update that can't start
    // yet.
    if (isPhotoUnderway()) return;
    const sure = await confirm({
      title: 'Update Confirmation',
      text: 'Do you want to update changes to asset register ?',
      no: 'Cancel',
      yes: 'Yes',
    });
    // Declining puts the registered values back and discards the entries, but new pictures stay.
    if (sure) void save(UpdateAssetRegister);
    else setChange(registered(asset));
  };

  return (
    <Screen title="Asset Update" onBack={backAction} footer={<Footer title="Update" busy={saving} nextBtn={ValidateAssetUpdate} />}>
      <Picks asset={asset} change={change} onChange={setChange} disabled={saving} marksMissing={isRefused} />
      <Card apart>
        <Mytextinput
          title="Asset Serial No"
          value={change.serialNo}
          // The stored number is kept when this field is left empty.
          placeholder={asset.SerialNo ?? ''}
          onChangeText={(typed) => set({ serialNo: serialNoOf(typed) })}
          autoCapitalize="characters"
          autoCorrect={false}
          editable={!saving}
          right={
            change.serialNo !== '' &&
            !saving && <IconButton icon={{ name: 'close' }} label="Clear Asset Serial No" onPress={() => set({ serialNo: '' })} />
          }
        />
        {dates.map(([name, label]) => {
          const date = change[name];
          // An unreadable date is shown as an empty field with an error. It stays in `change` as
          // an invalid Date, which blocks the update until the user picks a date or clears the
          // field.
          const isReadable = date === undefined || isValid(date);
          return (
            <DateField
              key={name}
              name={name}
              label={label}
              value={isReadable ? date : undefined}
              placeholder={`Select ${label}`}
              error={isReadable ? '' : 'The register has a date that can’t be read'}
              disabled={saving}
              onChange={(chosen) => set({ [name]: chosen })}
              onClear={saving ? undefined : () => set({ [name]: undefined })}
            />
          );
        })}
      </Card>
      <Card>
        <PhotoStrip photos={photos} list="pictures" canAdd={!photos.isFull('pictures')} disabled={saving || listing} />
        {listFailure !== undefined && <LoadFailure message={listFailure} onRetry={LoadAssetImages} />}
      </Card>
    </Screen>
  );
}
