/*
 * Draws the form for a new asset and sends it to the registry. The rows come from `formRows`; each
 * opens a sheet that writes its choice to the store, from where this form reads it back. On submit
 * the entries are checked, turned into a record and registered, and the outcome decides whether
 * the form is emptied or kept for another try.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { readStored } from '@/platform/storage';
import { alert, alertFailure, refuse } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { PickField } from '@/shell/lookups/PickField';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { getState, useFields } from '@/shell/store';
import { margin, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Card } from '@/shell/widgets/Card';
import { Footerview } from '@/shell/widgets/Footerview';
import { IconButton } from '@/shell/widgets/IconButton';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { Screen } from '@/shell/widgets/Screen';
import { SectionTitle } from '@/shell/widgets/SectionTitle';

import { MapLocator } from '../MapLocator';
import { AssetSelectBottomsheet } from './AssetSelectBottomsheet';
import { firstMissing, locationRows, primaryRows, type FormRow } from './formRows';
import { clearChoices, nameFields } from './masterData';
import { newAssetRecord, withoutWhiteSpace } from './newAssetRecord';
import { registerAsset } from './registerAsset';

/** Registers a new asset. The choices live in the store, so they survive leaving the form; the name does not. */
export function NewAssets() {
  const names = useFields(...nameFields);
  const [name, setName] = useState('');
  // Set once when the form mounts and kept through later renders, so a repeated submit sends the
  // same time.
  const [openedAt] = useState(() => formatDateTime());
  const [busy, run] = useBusy('new asset');

  useUnsent(names, busy);

  const submitConfirmation = () =>
    run(async (saved) => {
      // Read once, when the submit runs: the choices that pass the check are the very ones that go
      // into the record.
      const ids = getState();
      if (refuse(firstMissing(name, ids), alert)) return;
      const result = await registerAsset(newAssetRecord({ name, ids, user: await readStored('UserID'), time: openedAt }));
      // This return and the next leave the name and the choices as they are, so the user can
      // change them or submit again.
      if (result.outcome === 'failed') return alertFailure(result.answer);
      if (result.outcome === 'duplicate') return void alert('The asset record is already exist.');
      saved();
      // The user may have gone to another screen while the save was running; the list must not
      // open over that one.
      if (isCurrentRoute('NewAssets')) openRoute('Assetlist');
      await alert('New Asset', `Asset Details ${result.message}`, 'Ok');
      // Reached only after a save. The name is local state and the choices are in the store, so
      // each needs its own reset.
      setName('');
      clearChoices();
    });

  const renderRow = ({ subject, label, alsoClears }: FormRow) => {
    // An empty name means that nothing is chosen: the field then has no label and no clear button,
    // only its placeholder.
    const value = names[`${subject}Name`];
    // Clearing Division empties `DivisionName`, `DivisionID`, `DisciplineName` and `DisciplineID`;
    // clearing Floor empties just its own two fields.
    const clear = () => clearChoices(alsoClears ? [subject, alsoClears] : [subject]);
    return (
      <PickField
        key={subject}
        name={subject}
        label={value ? `${label} *` : ''}
        placeholder={`Select ${label} *`}
        value={value}
        disabled={busy}
        after={value !== '' && !busy && <IconButton icon={{ name: 'close' }} label={`Clear ${label}`} onPress={clear} />}
        sheet={(close) => <AssetSelectBottomsheet showsheet DetailIdpk={`${subject}IDPK`} callbottomsheet={close} />}
      />
    );
  };

  return (
    <Screen title="Assets" footer={<Footerview title="NewAsset" />}>
      <SectionTitle title="Adding New Asset">
        <MapLocator />
      </SectionTitle>
      <Card apart>
        <AppText kind="strong" role="heading">
          Asset Primary Details
        </AppText>
        <Mytextinput name="name" title="Asset Name *" value={name} onChangeText={setName} cleaning={withoutWhiteSpace} editable={!busy} />
        {primaryRows.map(renderRow)}
      </Card>
      <Card apart>
        <AppText kind="strong" role="heading">
          Contract and Location
        </AppText>
        {locationRows.map(renderRow)}
      </Card>
      <View style={styles.submit}>
        <Button title="Add Asset" busy={busy} onPress={submitConfirmation} />
      </View>
    </Screen>
  );
}

// The bottom margin keeps the button clear of the footer's home ring.
const styles = StyleSheet.create({ submit: { marginHorizontal: margin, marginBottom: space.sheet } });
