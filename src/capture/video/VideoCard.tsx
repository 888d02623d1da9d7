/*
 * Shows a single video's state as one card and starts the actions that change it. An unsaved
 * recording comes first, then a running removal, then the link that opens the player or the
 * camera. A recording passes from the camera to `save`, which uploads and stores it; the finished
 * video is then read from `photos`, not from state kept here.
 */
import { useState } from 'react';
import { Platform } from 'react-native';

import type { RecordedVideo } from '@/platform/VideoPane';
import { alertFailure, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { IconNames } from '@/shell/tables/IconNames';
import { Button } from '@/shell/widgets/Button';
import { LinkCard } from '@/shell/widgets/LinkCard';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';

import { ProgressCard, UnsavedCard } from '../media/UnsavedCard';
import { useUnsaved } from '../media/unsavedMedia';
import { allowCamera } from '../photos/allowCamera';
import type { Photos } from '../photos/usePhotos';
import { allowMicrophone } from './allowMicrophone';
import { capturevideo, type VideoNaming } from './saveVideo';
import { VideoCamera } from './VideoCamera';
import { VideoPlayer } from './VideoPlayer';

type Props<Name extends string> = VideoNaming & { photos: Photos<Name>; removeTitle?: string };

const icon = { font: 'material', name: IconNames.videocam } as const;

/** The one video of a stage record: records and saves it, then plays or removes it. */
export function VideoCard<Name extends string>({ photos, removeTitle = 'Remove Video', ...naming }: Props<Name>) {
  const { video } = photos;
  const unsaved = useUnsaved(photos.spec.video ?? 'video');
  const [open, setOpen] = useState<'camera' | 'player'>();
  // The key contains the media id: a video with id 17 gives "remove media 17".
  const [removing, runRemoval] = useBusy(`remove media ${video?.AdminImageIDPK}`);

  const openCamera = async () => {
    // A browser asks for both permissions when the camera starts.
    if (Platform.OS === 'web') return setOpen('camera');
    // The camera is asked for first, and a refusal ends here without asking for the microphone.
    // `allowMicrophone` explains its own refusal, so the next line needs no message.
    if (!(await allowCamera())) return showToast('A video needs access to your camera.');
    if (await allowMicrophone()) setOpen('camera');
  };

  const save = async (recorded?: RecordedVideo) => {
    // Closes the camera before the upload, which would otherwise run behind it. A cancelled camera
    // passes no video and ends after this step.
    setOpen(undefined);
    if (!recorded) return;
    const answer = await capturevideo(photos.spec, photos.owner, recorded, naming);
    if (!answer.ok) alertFailure(answer);
  };

  const Retakevideo = () => {
    // `open` outlives the progress card, so without this reset the player would reappear if the
    // removal failed and the video stayed.
    setOpen(undefined);
    if (video) void runRemoval(() => photos.DeleteMedia(video));
  };

  // These returns must stay below the hooks, which have to run in the same order on every render.
  if (unsaved) return <UnsavedCard name="video" unsaved={unsaved} />;
  if (removing) return <ProgressCard text="Removing the video" />;
  // After a failed load the count is left out, because "0/1" would claim that there is no video.
  return (
    <>
      {video ? (
        <LinkCard icon={icon} title="View Video            " count="1/1" onPress={() => setOpen('player')} />
      ) : (
        <LinkCard
          icon={icon}
          title="Take Video            "
          count={photos.loadFailed ? undefined : '0/1'}
          onPress={() => void openCamera()}
        />
      )}
      {open === 'camera' && <VideoCamera onClose={(recorded) => void save(recorded)} />}
      {open === 'player' && video && (
        <Sheet title="Video" onClose={() => setOpen(undefined)}>
          <SheetBody>
            <VideoPlayer uri={video.ImgPath} />
            <Button title={removeTitle} kind="refuse" onPress={Retakevideo} />
          </SheetBody>
        </Sheet>
      )}
    </>
  );
}
