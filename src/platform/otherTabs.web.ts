import { reloadPage } from './leavePage';
import type { StoredKey } from './storage';

const signedIn: StoredKey = 'SessionID';

/**
 * Browser tabs share storage. When the user changes in another tab, this one reloads; otherwise it would send the previous
 * user's work as the new user. A page that "Back" restores compares the session itself: Firefox and Safari don't tell it what
 * has changed meanwhile.
 */
export function syncWithOtherTabs(): void {
  let session: string | null;
  window.addEventListener('storage', ({ key }) => {
    if (key === signedIn) reloadPage();
  });
  window.addEventListener('pagehide', () => (session = localStorage.getItem(signedIn)));
  window.addEventListener('pageshow', ({ persisted }) => {
    // Not at once: Firefox ignores a reload while it restores the page around the phone frame.
    if (persisted && localStorage.getItem(signedIn) !== session) setTimeout(reloadPage);
  });
}
