let isExpected = false;

/** Makes the browser ask before the page is closed or reloaded, as long as `hasUnsent` returns true. */
export const askBeforeLeaving = (hasUnsent: () => boolean): void =>
  window.addEventListener('beforeunload', (event) => {
    if (!isExpected && hasUnsent()) event.preventDefault();
  });

/** For a `tel:` link, which browsers treat like leaving the page, and for a reload that must not be cancelled. */
export function leaveWithoutAsking(leave: () => void): void {
  isExpected = true;
  leave();
  setTimeout(() => (isExpected = false), 1000);
}

/**
 * Reloads the page without asking. On a desktop that is the page around the phone frame: the temporary storage of its iframes,
 * in which a portal remembers its user, lasts until it is unloaded.
 */
export const reloadPage = (): void => leaveWithoutAsking(() => (window.frameElement?.ownerDocument ?? document).location.reload());
