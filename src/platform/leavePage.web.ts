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
