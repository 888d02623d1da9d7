import { readStored } from '@/platform/storage';
import type { State } from '@/shell/store/initialState';
import type { Id } from '@/shell/store/records';

export type RecordInput = {
  /** The store as it was when the user confirmed. */
  state: State;
  recordId: Id;
  user: { id: string | null; name: string | null };
  /** When the work ended, as local "yyyy-MM-dd HH:mm:ss". */
  endTime: string;
  /** When this request is sent. */
  requestTime: string;
  minutes: number;
};

export async function storedUser(): Promise<RecordInput['user']> {
  const [id, name] = await Promise.all([readStored('UserID'), readStored('Username')]);
  return { id, name };
}
