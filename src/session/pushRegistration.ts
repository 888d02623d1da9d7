import { readStored } from '@/platform/storage';
import { showToast } from '@/shell/dialogs';
import { commonSelect } from '@/shell/service';

/** Tells the tenant to which device the user's messages go. A sign-in starts it and doesn't wait for it. */
export async function RegisterPushToken(userName: string, userId: string, userGroupId: string): Promise<void> {
  const token = await readStored('pushtoken');
  const answer = await commonSelect(
    'NOTIFICATIONINSERT',
    { p1: 1, p2: 3, p3: userId, p6: userId, p7: userName, p8: token },
    { keys: { group: userGroupId, user: userId } },
  );
  if (answer.outcome === 'refused') showToast('User is not inserted');
}
