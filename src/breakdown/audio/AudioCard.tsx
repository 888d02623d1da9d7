/*
 * Shows the single audio slot of a stage and picks one view for it: a recording still unsaved, a
 * removal under way, an offer to record, or a stored note that plays in a sheet. The note is read
 * from the store field that the photo spec names, so the card keeps no copy of its own. Recording
 * happens on the `AudioSave` route.
 */
import { useState } from 'react';

import { ProgressCard, UnsavedCard } from '@/capture/media/UnsavedCard';
import { useUnsaved } from '@/capture/media/unsavedMedia';
import type { Photos } from '@/capture/photos/usePhotos';
import { useBusy } from '@/shell/hooks/useBusy';
import { openRoute } from '@/shell/navigation';
import { cdispatch, getState, useFields } from '@/shell/store';
import { IconNames } from '@/shell/tables/IconNames';
import { Button } from '@/shell/widgets/Button';
import { LinkCard } from '@/shell/widgets/LinkCard';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';
import type { Stage } from '@/workorders/breakdownStage';

import { AudioPlayer } from './AudioPlayer';

const icon = { font: 'material', name: IconNames.audiotrack } as const;

/** The one audio note of a stage: opens the recorder, then plays or removes the note. */
export function AudioCard<Name extends string>({ photos, stage }: { photos: Photos<Name>; stage: Stage }) {
  const { form, audio: field = 'GetAudio' } = photos.spec;
  // Just the first row counts. An empty field gives undefined, which leads to the Record card.
  const [note] = useFields(field)[field];
  const unsaved = useUnsaved(field);
  const [isPlayerOpen, setPlayerOpen] = useState(false);
  const [removing, runRemoval] = useBusy(`remove media ${note?.AdminImageIDPK}`);

  const openRecorder = () => {
    // Must come before the route opens: saving a recording finds its stage through `AudioModule`.
    cdispatch({ type: 'AudioModule', payload: [{ ModeformID: form, IDPK: getState().WORKINPROCESSIDPK, Name: stage }] });
    openRoute('AudioSave');
  };

  const remove = () => {
    // This flag outlives the note, so if it stayed true, the sheet would open by itself for the
    // next note.
    setPlayerOpen(false);
    if (note) void runRemoval(() => photos.DeleteMedia(note));
  };

  if (unsaved) return <UnsavedCard name="audio" unsaved={unsaved} />;
  if (removing) return <ProgressCard text="Removing the audio" />;
  if (!note)
    return <LinkCard icon={icon} title="Record Audio            " count={photos.loadFailed ? undefined : '0/1'} onPress={openRecorder} />;
  return (
    <>
      <LinkCard icon={icon} title="Play Audio            " count="1/1" onPress={() => setPlayerOpen(true)} />
      {isPlayerOpen && (
        <Sheet title="Audio" onClose={() => setPlayerOpen(false)}>
          <SheetBody>
            <AudioPlayer uri={note.ImgPath} />
            <Button title="Remove Audio" kind="refuse" onPress={remove} />
          </SheetBody>
        </Sheet>
      )}
    </>
  );
}
