import { log } from '@/platform/log';
import { saveSecret } from '@/platform/secret';
import { CommonStorageSave } from '@/platform/storage';
import { noAnswer, showToast } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { requestUserPermission } from '@/shell/push';
import type { Answer } from '@/shell/service';
import { fromBase64 } from '@/shell/service/base64';
import { forgetToken } from '@/shell/service/token';
import { cdispatch, getState } from '@/shell/store';
import { reloadOverviews } from '@/shell/store/reloadOverviews';

import { RegisterPushToken } from './pushRegistration';
import type { LoginResult } from './requests';

const failed = 'Sign-in failed. Please try again !';

type Decoded = { group: string; product: string; password: string };

/** Decodes the base64 fields of the response; undefined if one is invalid. */
function decode({ p3, p5, p8, p12 }: LoginResult): Decoded | undefined {
  try {
    fromBase64(p3);
    return { group: fromBase64(p5), product: fromBase64(p8), password: fromBase64(p12) };
  } catch {
    return undefined;
  }
}

/** Saves the signed-in user to the store and the device. */
async function keep(user: LoginResult, { group, product, password }: Decoded, auditPhotos: boolean) {
  const employee = JSON.stringify(user.p6);
  const technician = String(Number(user.p17) === 1);
  cdispatch({ type: 'UserName', payload: user.p1 });
  cdispatch({ type: 'EmployeeId', payload: employee });
  cdispatch({ type: 'IsKVDTech', payload: technician });
  await CommonStorageSave('IsKVDTech', technician);
  if (auditPhotos) {
    const needed = Number(user.p18) === 1 ? '1' : '0';
    cdispatch({ type: 'FAImgMan', payload: needed });
    await CommonStorageSave('FAImgMan', needed);
  }
  void RegisterPushToken(user.p1, JSON.stringify(user.p2), group);
  await forgetToken();
  await CommonStorageSave('Username', user.p1);
  await CommonStorageSave('UserGroupID', group);
  await CommonStorageSave('EmployeeID', employee);
  await CommonStorageSave('UserID', JSON.stringify(user.p2));
  await CommonStorageSave('ProductID', product);
  await saveSecret('Password', password).catch((failure) => log('Password copy not stored', failure));
  await CommonStorageSave('SessionID', user.p3);
}

type Options = {
  /** Only the app's own login returns the audit photo rule. */
  auditPhotos: boolean;
  /** Called before home opens. */
  onAccepted?(): void;
};

/** Shared by both sign-in methods: reports a refusal, or saves the user and opens home. Returns whether it succeeded. */
export async function signIn(request: Promise<Answer<LoginResult>>, { auditPhotos, onAccepted }: Options): Promise<boolean> {
  void requestUserPermission();
  const answer = await request;
  const [user] = answer.rows;
  const decoded = user && String(answer.code) !== '400' && decode(user);
  if (!user || !decoded) {
    showToast(answer.outcome === 'none' ? noAnswer : answer.error || failed);
    return false;
  }
  onAccepted?.();
  await keep(user, decoded, auditPhotos);
  // A new value remounts home. The previous user's tiles must not show while the rights load.
  if (getState().CCMComplaintReload !== 'uploaded') cdispatch({ type: 'Modulesdata', payload: [] });
  cdispatch({ type: 'Sendloginlocation', payload: true });
  reloadOverviews('uploaded');
  if (answer.message) showToast(answer.message);
  openRoute('home', { usern: user.p1 });
  return true;
}
