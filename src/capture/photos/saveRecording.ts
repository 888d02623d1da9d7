import type { Answer } from '@/shell/service';

import { pendingSaves } from '../currentWork/work';
import { rowOf, type Medium } from '../media/mediaRecord';
import { deleteMedia, type SaveAnswer } from '../media/mediaStore';
import { addUnsaved } from '../media/unsavedMedia';
import { reloadAfterSave, updateListed } from './loadMedia';
import type { PhotoSpec } from './photoSpec';

type Recording = Omit<Medium, 'kind' | 'code' | 'form'>;

/**
 * Saves a video or audio record in the background, and adds it to its owner's media once the service has it. `save` replaces
 * the default request.
 */
export function saveRecording(
  spec: PhotoSpec,
  kind: 'video' | 'audio',
  prepare: () => Promise<Recording>,
  save?: (medium: Medium) => Promise<SaveAnswer>,
): Promise<Answer<unknown>> {
  const pending = pendingSaves();
  return addUnsaved({
    what: kind === 'audio' ? 'audio note' : kind,
    group: spec[kind] ?? kind,
    prepare: async () => {
      const recording = await prepare();
      // These two kinds send their owner's id as text.
      return { ...recording, kind, code: null, form: spec.form, owner: String(recording.owner) };
    },
    save,
    remove: (id) => deleteMedia(id, spec.removal),
    onSaved: (medium, id) => {
      if (id !== undefined) updateListed(spec, medium.owner, pending, { id, row: rowOf(medium, id) });
      reloadAfterSave(spec, medium.owner, pending);
    },
  }).save();
}
