import { useFields } from '@/shell/store';
import type { State } from '@/shell/store/initialState';

import { useUnsavedIn } from '../media/unsavedMedia';
import type { PhotoField } from './photoSpec';

const videoFields: readonly string[] = ['GetAnaVideo', 'GetEXecuVideo'];
const audioFields: readonly string[] = ['GetAudio', 'GetEXecuAudio'];

/**
 * Photo lists for an upload summary. They include the photos that are not listed yet, which the upload sends first. The
 * field of an unsaved video or audio note is returned with them, filled as if it were saved.
 */
export function usePhotoFields<Name extends PhotoField>(...fields: Name[]): Pick<State, Name> {
  const lists = useFields(...fields);
  const unsaved = useUnsavedIn([...fields, ...videoFields, ...audioFields]);
  const filled: Record<string, unknown> = { ...lists };
  for (const { group, preview } of unsaved) {
    const others = (filled[group] ?? []) as readonly unknown[];
    filled[group] = videoFields.includes(group) || [...others, { ImgPath: preview, filename: '', ImgCode: '', AdminImageIDPK: '' }];
  }
  return filled as Pick<State, Name>;
}
