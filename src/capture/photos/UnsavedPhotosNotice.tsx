import { NotSavedLine } from '../media/UnsavedCard';
import type { PhotoTile } from './usePhotos';

/** Says that photos among the tiles failed to save. Renders nothing otherwise. */
export function UnsavedPhotosNotice({ tiles }: { tiles: readonly PhotoTile[] }) {
  const count = tiles.filter(({ underway }) => underway?.state === 'failed').length;
  if (count === 0) return null;
  const text =
    count === 1 ? 'A photo is not saved yet.\nTap it to try again.' : `${count} photos are not saved yet.\nTap each to try again.`;
  return <NotSavedLine text={text} />;
}
