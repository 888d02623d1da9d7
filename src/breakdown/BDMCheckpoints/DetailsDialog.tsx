/*
 * Adds the breakdown's pick lists and picture to the shared check point dialog. Opening it starts
 * one request for the stored picks, and the user can pick and save before that request is
 * answered. What the user picked is kept apart from what was stored; the two are merged for
 * display only, and saving hands both over separately. The picture goes through the store, which
 * the dialog tidies when it closes.
 */
import { useEffect, useState } from 'react';

import type { PhotoSpec } from '@/capture/photos/photoSpec';
import { PhotoStrip } from '@/capture/photos/PhotoStrip';
import { usePhotos } from '@/capture/photos/usePhotos';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { LookupField } from '@/shell/lookups/LookupField';
import type { Answer } from '@/shell/service';
import { cdispatch, useWatch } from '@/shell/store';
import { isPositive } from '@/shell/store/compare';
import type { Id } from '@/shell/store/records';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { CheckpointDialog, shortEntries } from '@/steps/checklist/CheckpointDialog';
import type { Line, LineDetails } from '@/steps/checklist/line';
import type { StatusOptions } from '@/steps/checklist/useStatusOptions';

import { pickedFrom, pickLists, storedPicks, type Picks } from './pickLists';
import { LoadCheckpointDetails, searchPickList } from './requests';
import { enteredPicks } from './saves';

const alreadyHasOne = { alert: 'maximum 1 images allowed' };
const picture: PhotoSpec<'picture'> = {
  form: 1449,
  emptyAnswerClears: true,
  lists: {
    picture: {
      field: 'checklistimage',
      code: '10',
      prefix: 'CheckListImage_',
      limit: 1,
      text: (count) => `Add Checklist Images       ${count}/1 `,
      full: { tap: { alert: 'maximum 1 image only allowed' }, camera: alreadyHasOne, library: alreadyHasOne },
      title: 'Check list Images',
      detailed: ['camera'],
    },
  },
};

/**
 * A picture is filed under the check point's own record, so a row without a positive key is
 * rejected with an error instead of being saved under an owner that does not exist.
 */
async function pictureOwner({ row }: Line): Promise<Id> {
  if (!isPositive(row.CCMCheckPointsDetIDPK)) throw new Error('This check point has no record that a picture could be saved under.');
  return row.CCMCheckPointsDetIDPK as Id;
}

/**
 * Keeping the user's picks apart from the stored ones lets the save tell an untouched list from a
 * changed one, even when the stored picks failed to load.
 */
export type DetailsEntry = {
  details: LineDetails;
  /** Only what the user has picked. The other lists keep their stored picks. */
  picks: Picks;
  /** The load of those stored picks, which may still be running. */
  stored: Promise<Answer<ChecklistRow>>;
};

type Props = {
  complaintId: Id;
  line: Line;
  statuses: StatusOptions;
  onSave(entry: DetailsEntry): void;
  onClose(): void;
};

/** The shared check point dialog with the breakdown's three pick lists and its picture. Key it by the line's id. */
export function DetailsDialog({ complaintId, line, statuses, onSave, onClose }: Props) {
  // The initializer runs once per mounted dialog, so rendering again does not repeat the request.
  // The promise itself is kept because onSave passes it on, answered or not.
  const [stored] = useState(() => LoadCheckpointDetails(complaintId, line.row));
  const [loaded, setLoaded] = useState<Answer<ChecklistRow>>();
  const [picks, setPicks] = useState(() => enteredPicks(line));
  const photos = usePhotos(picture, () => pictureOwner(line));
  // The user's picks come last and win. With correction 12 and condition 53 stored and condition
  // 51 picked, the dialog shows 12 and 51. Before the answer arrives the stored part holds empty
  // picks, so untouched lists show no choice.
  const shown = { ...storedPicks(loaded?.rows[0]), ...picks };
  useUnsent(picks);

  // A late answer reaches the dialog that asked for it. Since each line has its own dialog through
  // the key, it cannot fill in another check point's picks.
  useWatch([], async () => setLoaded(await stored));
  // Runs when the dialog closes. The store field is shared by all check points, so a picture left
  // in it would show up in the next dialog.
  useEffect(() => () => cdispatch({ type: 'checklistimage', payload: [] }), []);

  return (
    <CheckpointDialog
      format={shortEntries}
      line={line}
      statuses={statuses}
      onSave={(details) => onSave({ details, picks, stored })}
      onClose={onClose}
    >
      <Card apart>
        {pickLists.map(({ field, label, title, placeholder, kind, option }) => (
          <LookupField
            key={field}
            label={label}
            title={title}
            placeholder={placeholder}
            value={shown[field]?.name}
            chosen={shown[field]?.id}
            search="service"
            ask={(_page, search) => searchPickList(kind, search)}
            idColumn={option.id}
            nameColumn={option.name}
            onChoose={(row) => setPicks({ ...picks, [field]: pickedFrom(row, option) })}
          />
        ))}
        {loaded?.ok === false && (
          <LoadFailure
            message={`The saved correction, action taken and condition could not be loaded.\n${loaded.error || loaded.message}`.trim()}
          />
        )}
      </Card>
      <Card apart>
        <AppText kind="tile">Check list Images</AppText>
        <PhotoStrip photos={photos} list="picture" />
      </Card>
    </CheckpointDialog>
  );
}
