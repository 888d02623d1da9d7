import { useFields } from '@/shell/store';
import type { State } from '@/shell/store/initialState';

import { useUnsavedIn } from '../media/unsavedMedia';
import type { PhotoField, PhotoSpec } from './photoSpec';

type MediaField = PhotoField | NonNullable<PhotoSpec['video' | 'audio']>;

/** Photos, video and audio notes for an upload summary. They include the unsaved ones, which the upload sends first. */
export function useMediaFields<Name extends MediaField>(...fields: Name[]): Pick<State, Name> {
  const filled: Record<string, unknown> = { ...useFields(...fields) };
  for (const { group, preview } of useUnsavedIn(fields)) {
    const value = filled[group];
    filled[group] = Array.isArray(value) ? [...value, { ImgPath: preview, filename: '', ImgCode: '', AdminImageIDPK: '' }] : true;
  }
  return filled as Pick<State, Name>;
}
