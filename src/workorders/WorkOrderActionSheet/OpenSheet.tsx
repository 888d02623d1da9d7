/*
 * Shows one work order in a sheet and connects its buttons, places and links to what they start.
 * The store's fields and the chosen row go through useActions, which runs the actions and tells
 * whether the order was accepted, and then through sheetModel, which yields the texts, fields,
 * links and buttons to draw. Forwarding, assigning to an auditor and the SLA details open as
 * dialogs beside the sheet, while the other links leave for another screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { PictureViewer } from '@/capture/photos/PictureViewer';
import type { Load } from '@/shell/hooks/useLoad';
import { openRoute } from '@/shell/navigation';
import { useFields } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';
import { space } from '@/shell/theme/look';
import { ActionBar } from '@/shell/widgets/ActionBar';
import { AppText } from '@/shell/widgets/AppText';
import { Chip } from '@/shell/widgets/Badge';
import { Button } from '@/shell/widgets/Button';
import { Gridview } from '@/shell/widgets/Gridview';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';

import { stageOf } from '../breakdownStage';
import { AuditorAssignDialog } from './AuditorAssignDialog';
import { Complainer } from './Complainer';
import type { LinkName } from './contents';
import { distanceText } from './distance';
import { ForwardDialog } from './ForwardDialog';
import { Links } from './Links';
import type { TechnicianPosition } from './requests';
import type { Mode } from './sheetMode';
import { sheetModel } from './sheetModel';
import { SLADetailsBottomsheet } from './SLADetailsBottomsheet';
import { AssetBlock, Band, PlaceBlock } from './Summary';
import { useActions } from './useActions';
import { usePlacePictures } from './usePlacePictures';

type Props = {
  mode: Mode;
  /** Undefined while no work order is selected; the sheet is then empty. */
  row: WorkOrderRow | undefined;
  /**
   * Passed through to the forward dialog; nothing here loads it.
   */
  positions: Load<TechnicianPosition>;
  onClose(): void;
  onOutdated?(): void;
};

/** The open sheet for one work order. Its state is discarded on close. */
export function OpenSheet({ mode, row: chosen, positions, onClose, onOutdated }: Props) {
  // Hooks must run on each render, so without a selection they get an empty row. sheetModel gets
  // the undefined itself and can tell the two cases apart.
  const row = chosen ?? {};
  // The rest, user, holds IsKVDTech and EmployeeId, the two fields that sheetModel takes.
  const { ExecuText, userlatitude, userlongitude, ...user } = useFields(
    'ExecuText',
    'IsKVDTech',
    'EmployeeId',
    'userlatitude',
    'userlongitude',
  );
  const stage = stageOf(ExecuText);
  // One value for the three dialogs, so at most one of them is open at a time.
  const [dialog, setDialog] = useState<'forward' | 'auditor' | 'sla'>();
  const closeDialog = () => setDialog(undefined);
  const { accepted, isStale, working, press, assignToOther, isMounted } = useActions({
    mode,
    stage,
    row,
    onClose,
    onOutdated,
    // Reassigning and assigning to another need a choice first, so these two open a dialog here.
    onReassign: () => setDialog('forward'),
    onAssignToOther: () => setDialog('auditor'),
  });
  // Needs accepted from useActions, so it has to come after that call.
  const model = sheetModel(mode, chosen, user, accepted);
  const { pictures, asked, showPlace, closePictures } = usePlacePictures(row);

  // The SLA details open over the sheet, which stays. The other two names change the route first
  // and then close the sheet.
  const openLink = (name: LinkName) => {
    if (name === 'SLA Details') return setDialog('sla');
    openRoute(name === 'Asset History' ? 'AssetHistory' : 'BdmClientAttachments');
    onClose();
  };

  // Without actions, or once the sheet is stale, this is false and the sheet gets no footer. While
  // one action is working, each button is disabled, but the busy state appears just on the one
  // whose name matches.
  const footer = model.actions.length > 0 && !isStale && (
    <ActionBar>
      {model.actions.map(({ name, title, kind }) => (
        <Button key={name} title={title} kind={kind} busy={working === name} disabled={working !== undefined} onPress={() => press(name)} />
      ))}
    </ActionBar>
  );

  return (
    <>
      <Sheet onlyByCross onClose={onClose} label={model.number} footer={footer}>
        <Band text={model.heading} />
        <SheetBody>
          <View style={styles.number}>
            <AppText kind="strong" color="red" role="heading">
              {model.number}
            </AppText>
            {model.priority !== '' && <Chip text={model.priority} color="red" />}
          </View>
          <PlaceBlock
            distance={distanceText(mode, row, userlatitude, userlongitude)}
            details={model.details}
            onPlace={(place) => void showPlace(place)}
            loading={asked}
          />
          {model.complainer && <Complainer complainer={model.complainer} number={model.phone} />}
          {model.nature && <AppText kind="strong">{model.nature.label + model.nature.value}</AppText>}
          {model.picture === undefined ? (
            <View>
              {model.fields.map(({ title, value, icon }) => (
                <Gridview key={title} title={title} specvalue={value} icon={icon} />
              ))}
            </View>
          ) : (
            <AssetBlock picture={model.picture} fields={model.fields} />
          )}
          {model.remarks.map(({ label, value }) => (
            <View key={label}>
              <AppText kind="strong">{label}</AppText>
              <AppText numberOfLines={10}>{value}</AppText>
            </View>
          ))}
          {model.links.length > 0 && <Links names={model.links} onOpen={openLink} />}
        </SheetBody>
      </Sheet>
      {dialog === 'sla' && <SLADetailsBottomsheet row={row} onClose={closeDialog} />}
      {dialog === 'forward' && (
        <ForwardDialog
          row={row}
          stage={stage}
          positions={positions}
          onClose={closeDialog}
          onForwarded={() => {
            // A forward can finish after this sheet has closed and the list has opened another
            // work order. Calling onClose then would close that other sheet.
            if (isMounted()) onClose();
          }}
        />
      )}
      {dialog === 'auditor' && <AuditorAssignDialog onClose={closeDialog} busy={working !== undefined} onAssign={assignToOther} />}
      {pictures && <PictureViewer {...pictures} onClose={closePictures} />}
    </>
  );
}

const styles = StyleSheet.create({
  number: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.part },
});
