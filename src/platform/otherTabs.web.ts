import type { StoredKey } from './storage';

const signedIn: StoredKey = 'SessionID';

/**
 * All tabs of a browser share what the app keeps. When somebody logs out or signs in in another one, this one would go
 * on showing the user before, and send their work in the name of the next: it starts anew.
 */
export const syncWithOtherTabs = (): void =>
  window.addEventListener('storage', ({ key }) => void (key === signedIn && window.location.reload()));
