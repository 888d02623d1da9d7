import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { PhotoList, PhotoSpec } from '@/capture/photos/photoSpec';
import { PhotoStrip } from '@/capture/photos/PhotoStrip';
import { usePhotos } from '@/capture/photos/usePhotos';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { hasValue, isPositive, sameId } from '@/shell/store/compare';
import type { Id } from '@/shell/store/records';
import { space } from '@/shell/theme/look';
import { Card } from '@/shell/widgets/Card';
import { Dots } from '@/shell/widgets/Dots';
import type { ChecklistAction } from '@/steps/checklist/checklistReducer';
import { CheckpointDialog, longEntries } from '@/steps/checklist/CheckpointDialog';
import type { Line, LineDetails } from '@/steps/checklist/line';
import type { StatusOptions } from '@/steps/checklist/useStatusOptions';

import { auditingPath } from '../selectAudits';
import { createPictureGate } from './pictureGate';

const picture: PhotoList = {
  field: 'checklistimage',
  code: '23',
  prefix: 'CheckListImage_',
  limit: 1,
  firstOnly: true,
  title: 'Checklist Image',
  text: (count) => `Add Checklist Image       ${count}/1 `,
  full: { camera: { alert: 'maximum 1 images allowed' }, library: { alert: 'only one images allowed' } },
};

type Props = {
  line: Line;
  position: string;
  statuses: StatusOptions;
  dispatch(action: ChecklistAction): void;
  onPicture(FAImage: 0 | 1): void;
  onClose(): void;
};

/** Status, value, remarks and picture of one check point. Render it with the line's id as its `key`. */
export function AuditLineDialog({ line, position, statuses, dispatch, onPicture, onClose }: Props) {
  const { id, row } = line;
  const [gate] = useState(createPictureGate);
  // However the dialog ends, its picture is sent.
  useEffect(() => gate.open, [gate]);
  const spec: PhotoSpec<'picture'> = {
    form: 865,
    lists: { picture },
    emptyAnswerClears: true,
    removal: { path: auditingPath },
    holdUntil: gate.wait,
    onStored: () => onPicture(1),
    onRemove: () => onPicture(0),
  };
  const photos = usePhotos(spec, async () => row.RMBDMCheckPointsDetIDPK as Id);
  useUnsent(photos.tiles('picture').some(({ underway }) => underway?.state === 'held'));
  // A removal takes the mark away even if the deletion then fails.
  const hasPicture = sameId(row.FAImage, 1) || photos.lastListed.some(({ ImageCode }) => String(ImageCode) === picture.code);
  // The stored picture may not be on view, so a new one would be the check point's second.
  const hasUnseenPicture = hasPicture && photos.loadFailure?.isRefused === false;

  // A row that came without any status may be saved without one, and then keeps it empty.
  const save = ({ status, ...entries }: LineDetails) => {
    const chosen = isPositive(status.id) ? status : { ...status, id: row.RMCCMCheckStatusID as Id };
    dispatch({ type: 'detailsSaved', id, details: { ...entries, status: chosen } });
  };

  return (
    <CheckpointDialog
      format={longEntries}
      line={line}
      heading="Checkpoint"
      position={position}
      statuses={statuses}
      isStatusOptional={!hasValue(row.RMCCMCheckStatusID)}
      onPickStatus={(status) => dispatch({ type: 'statusPicked', id, status })}
      beforeSave={gate.release}
      onSave={save}
      onClose={onClose}
      onBackKey={gate.release}
    >
      <Card>
        <PhotoStrip photos={photos} list="picture" disabled={photos.isLoading || hasUnseenPicture} />
        {photos.isLoading && (
          <View pointerEvents="none" style={styles.loader}>
            <Dots label="Loading the picture" />
          </View>
        )}
      </Card>
    </CheckpointDialog>
  );
}

// Lies over the strip, so that the card keeps its height.
const styles = StyleSheet.create({
  loader: { position: 'absolute', inset: 0, top: space.dialog, alignItems: 'center', justifyContent: 'center' },
});
