/*
 * Shows all the media of a stage from one `usePhotos` result, so the strips, the audio card and
 * the video card work on the same loaded list. A failed load is reported once in a card at the
 * top, which is why both photo strips are told not to show it themselves.
 */
import type { Work } from '@/capture/currentWork/work';
import { MediaFailure } from '@/capture/photos/MediaFailure';
import { PhotoStripCard } from '@/capture/photos/PhotoStrip';
import { usePhotos } from '@/capture/photos/usePhotos';
import { VideoCard } from '@/capture/video/VideoCard';
import { Card } from '@/shell/widgets/Card';
import type { Stage } from '@/workorders/breakdownStage';

import { AudioCard } from './audio/AudioCard';
import { stageMedia } from './stages';

/**
 * Each stage has its own wording for the same question; the keys must cover every `Stage`.
 */
const removeVideoTitles = { analysis: 'Remove Video', execution: 'REMOVE VIDEO' };

/** The before and after photos, audio note and video of a stage. */
export function StageMedia({ stage, work }: { stage: Stage; work: Work }) {
  // The stage selects which media are handled, and the record id says whose they are.
  const photos = usePhotos(stageMedia[stage], work.recordId);
  return (
    <>
      {photos.loadFailed && (
        <Card>
          <MediaFailure photos={photos} what="pictures, recordings and signatures" />
        </Card>
      )}
      <PhotoStripCard photos={photos} list="before" showsFailure={false} />
      <PhotoStripCard photos={photos} list="after" showsFailure={false} />
      <AudioCard photos={photos} stage={stage} />
      {/* The service expects this prefix in both stages. */}
      <VideoCard photos={photos} prefix="Analysis_Video_" removeTitle={removeVideoTitles[stage]} iosType="mov" />
    </>
  );
}
