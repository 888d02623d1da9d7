import { useFields } from '@/shell/store';
import type { State } from '@/shell/store/initialState';

import type { PhotoField } from './photoSpec';
import { useUnlistedPhotos } from './unlistedPhotos';

/** Photo lists for an upload summary. They include the photos that are not listed yet, which the upload sends first. */
export function usePhotoFields<Name extends PhotoField>(...fields: Name[]): Pick<State, Name> {
  const lists = useFields(...fields);
  const unlisted = useUnlistedPhotos(fields, undefined);
  const unlistedIn = (name: Name) =>
    unlisted
      .filter(({ field }) => field === name)
      .map(({ address }) => ({ ImgPath: address, filename: '', ImgCode: '', AdminImageIDPK: '' }));
  return { ...lists, ...Object.fromEntries(fields.map((name) => [name, [...lists[name], ...unlistedIn(name)]])) };
}
