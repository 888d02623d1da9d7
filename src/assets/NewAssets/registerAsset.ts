import { isInconclusive, post, tenantAddress, type Answer, type Slots } from '@/shell/service';
import { readAnswer } from '@/shell/service/answers';
import { CommonAPISave } from '@/shell/service/client';
import { withServiceToken } from '@/shell/service/token';
import { onLogout } from '@/shell/store/logout';

export type Registration =
  | { outcome: 'saved'; message: string }
  | { outcome: 'duplicate' }
  | { outcome: 'failed'; answer: Answer<unknown> };

/** The duplicate check has no meaningful status code. Short of a server error, a list in `Data` is a result, which `Answer.rows` can't tell. */
async function SeekAsset(record: Slots): Promise<{ answer: Answer<unknown>; matches?: readonly unknown[] }> {
  const address = await tenantAddress('AssetRegistry_Seek/');
  let data: unknown;
  const answer = await withServiceToken(async (token) => {
    const json = await CommonAPISave(address, { data: [record] }, token && JSON.stringify(token.TokenIDPK), token?.TokenName);
    data = (json as { Data?: unknown }[] | undefined)?.[0]?.Data;
    return readAnswer(json);
  });
  return { answer, matches: Array.isArray(data) && answer.outcome !== 'failed' ? data : undefined };
}

const SaveAsset = (record: Slots) => post('AssetRegistry_Save/', { data: [record] });

/** Records whose save got no response. If the check finds one of them later, that save was stored. */
const unanswered = new Set<string>();
onLogout(() => unanswered.clear());

/** The times differ when the form is opened again. */
const keyOf = (record: Slots) => JSON.stringify({ ...record, CreatedTtm_datetime: null, UpdatedTtm_datetime: null });

/** Saves a new asset unless the registry has it already. Safe to retry. */
export async function registerAsset(record: Slots): Promise<Registration> {
  const key = keyOf(record);
  const { answer: check, matches } = await SeekAsset(record);
  // An accepted answer without the list must not show its "Success" as the reason.
  if (!matches) return { outcome: 'failed', answer: check.ok ? { ...check, message: '' } : check };
  const wasUnanswered = unanswered.delete(key);
  if (matches.length > 0) return wasUnanswered ? { outcome: 'saved', message: 'Saved' } : { outcome: 'duplicate' };

  const answer = await SaveAsset(record);
  if (isInconclusive(answer)) unanswered.add(key);
  return answer.ok ? { outcome: 'saved', message: answer.message } : { outcome: 'failed', answer };
}
