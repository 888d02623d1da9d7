import { isInconclusive } from '@/shell/service';
import { sameId } from '@/shell/store/compare';
import type { Id } from '@/shell/store/records';

import type { Pending } from '../currentWork/pending';
import { refusalCheck } from '../currentWork/refusalCheck';
import { accepted, deleteMedia, listMedia, saveMedia, type Medium, type Removal, type SaveAnswer } from '../media/mediaStore';
import { queueName } from '../media/unsavedMedia';

/**
 * The save of a signature that was drawn before its owner's media list arrived. The owner may have one already, so it is
 * looked up before the save and deleted after it.
 */
export function createReplacingSave(pending: Pending, removal?: Removal) {
  let earlierIds: readonly Id[] | undefined;
  const isRefusal = refusalCheck();

  const deleteEarlier = async (id: Id) => {
    const answer = await deleteMedia(id, removal);
    // A refusal must not block the upload: the new signature is stored.
    return isInconclusive(answer) ? answer : accepted();
  };

  return {
    save: async (medium: Medium): Promise<SaveAnswer> => {
      if (!earlierIds) {
        const list = await listMedia(medium.owner, medium.form);
        if (!list.ok && !isRefusal(list)) return { ...list, rows: [] };
        earlierIds = list.rows.filter(({ ImageCode }) => sameId(ImageCode, medium.code)).map(({ AdminImageIDPK }) => AdminImageIDPK);
      }
      return saveMedia(medium);
    },
    onSaved: () => earlierIds?.forEach((id) => void pending.save(queueName('removed signature'), () => deleteEarlier(id))),
  };
}
