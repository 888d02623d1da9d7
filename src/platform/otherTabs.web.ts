import { reloadPage } from './leavePage';
import type { StoredKey } from './storage';

const signedIn: StoredKey = 'SessionID';

/**
 * Browser tabs share storage. When the user changes in another tab, this one reloads; otherwise it would send the previous
 * user's work as the new user.
 */
export const syncWithOtherTabs = (): void =>
  window.addEventListener('storage', ({ key }) => {
    if (key === signedIn) reloadPage();
  });
