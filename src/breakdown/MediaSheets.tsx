/*
 * Sheets that play recordings, and the filter that picks rows of a kind from a mixed media list.
 * Both sheets pass their remaining props on to `Sheet`.
 */
import { VideoPlayer } from '@/capture/video/VideoPlayer';
import type { MediaListRow } from '@/shell/store/records';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';

import { AudioPlayer } from './audio/AudioPlayer';

type Props = { rows: readonly MediaListRow[]; onClose(): void; onlyByCross?: boolean };

/**
 * Keeps the order of the rows and compares the kind exactly, so "Image" would not match "image".
 */
export const ofKind = (rows: readonly MediaListRow[], ...kinds: string[]) => rows.filter(({ TransType }) => kinds.includes(TransType));

/** Plays the first of the audio notes. */
export const AudioSheet = ({ rows: [first], ...sheet }: Props) => (
  <Sheet title="Audio" {...sheet}>
    <SheetBody>{first && <AudioPlayer uri={first.ImgPath} />}</SheetBody>
  </Sheet>
);

/**
 * Gives each row a player of its own; a caller that wants a single video passes a single row.
 */
export const VideoSheet = ({ rows, autoPlay, ...sheet }: Props & { autoPlay: boolean }) => (
  <Sheet title="Video" {...sheet}>
    <SheetBody>
      {rows.map(({ AdminImageIDPK, ImgPath }) => (
        <VideoPlayer key={AdminImageIDPK} uri={ImgPath} autoPlay={autoPlay} />
      ))}
    </SheetBody>
  </Sheet>
);
