import { readStored } from '@/platform/storage';
import { showToast } from '@/shell/dialogs';
import { commonSelect } from '@/shell/service';

/** Registers the device's push token with the tenant. Sign-in does not wait for it. */
export async function RegisterPushToken(userName: string, userId: string, userGroupId: string): Promise<void> {
  const token = await readStored('pushtoken');
  const answer = await commonSelect(
    'NOTIFICATIONINSERT',
    { p1: 1, p2: 3, p3: userId, p6: userId, p7: userName, p8: token },
    { keys: { group: userGroupId, user: userId } },
  );
  if (answer.outcome === 'refused') showToast('User is not inserted');
}
