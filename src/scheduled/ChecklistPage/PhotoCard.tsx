import type { Owner } from '@/capture/currentWork/work';
import { useUnsavedIn } from '@/capture/media/unsavedMedia';
import type { PhotoField, PhotoSpec } from '@/capture/photos/photoSpec';
import { PhotoStripCard } from '@/capture/photos/PhotoStrip';
import { usePhotos } from '@/capture/photos/usePhotos';

type Props<Name extends string> = {
  spec: PhotoSpec<Name>;
  list: Name;
  owner: Owner;
  /** The page's other photo list. Only one photo of the two is saved at a time. */
  otherField: PhotoField;
};

export function PhotoCard<Name extends string>({ spec, list, owner, otherField }: Props<Name>) {
  const photos = usePhotos(spec, owner);
  const isOtherSaving = useUnsavedIn([otherField]).some(({ state }) => state === 'saving');
  return <PhotoStripCard photos={{ ...photos, saving: photos.saving || isOtherSaving }} list={list} />;
}
