import { Platform } from 'react-native';

import { hasUnsentWork } from '@/capture/currentWork/work';
import { reloadPage } from '@/platform/leavePage';
import { log } from '@/platform/log';
import { deleteSecret } from '@/platform/secret';
import { CommonStorageSave, readStored, removeStored } from '@/platform/storage';
import { alert, confirm, toastFailure } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { isTokenUnknown, RefreshSessionToken } from '@/shell/service/token';
import { resetUserState } from '@/shell/store/logout';

import { endSessionRequest, endSession, endSessionLater, isUnhandled } from '../sessionEnd';

const answers = { yes: 'Yes', no: 'No' };
const question = 'Are you sure you want to log out ?';
const logOutAnyway = 'The server did not end your session. Do you want to log out on this device all the same ?';
const unsent = 'Some photos, signatures or entries of your work have not reached the server yet. They are lost when you log out.';

/** Asks a question about the logout, with a warning of the work that is unsent by now. */
function confirmLogout(text: string): Promise<boolean> {
  const destructive = hasUnsentWork();
  return confirm({ title: 'Logout', text: destructive ? `${unsent}\n\n${text}` : text, ...answers, destructive });
}

/** Clears the user's data and opens the sign-in screen. */
async function forgetUser(): Promise<void> {
  await removeStored('OrganisationID', 'UserGroupID', 'EmployeeID', 'UserID', 'SessionID', 'Username');
  resetUserState();
  await deleteSecret('Password').catch((failure) => log('Password copy not removed', failure));
  // The next sign-in fetches the phone's push token again.
  await CommonStorageSave('pushtoken', '');
  const portal = await readStored('WebUrl');
  const confirmed = alert('logged out sucessfully');
  if (portal === null) openRoute('login');
  else if (Platform.OS !== 'web') openRoute('WebviewPage');
  else {
    // In a browser, the portal would sign the same user in again until the page is reloaded. Meanwhile, home shows nothing.
    openRoute('home');
    void confirmed.then(reloadPage);
  }
}

async function LogoutSession(hasNewToken = false): Promise<boolean> {
  const ending = await endSessionRequest();
  const answer = await endSession(ending);
  if (isTokenUnknown(answer) && !hasNewToken) {
    await RefreshSessionToken();
    return LogoutSession(true);
  }
  if (!answer.ok) {
    toastFailure(answer);
    // The user can log out even when offline or when the session has already ended.
    if (!(await confirmLogout(logOutAnyway))) return false;
    if (isUnhandled(answer)) await endSessionLater(ending);
  }
  await forgetUser();
  return true;
}

/** Confirms, then logs out. Returns whether it did. */
export const logoutFunc = async (): Promise<boolean> => (await confirmLogout(question)) && (await LogoutSession());
