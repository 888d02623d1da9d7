const GUARD = 'back key guard';

/**
 * In a browser, Escape and the browser's own back button are the back key. One guard entry in the history
 * catches the button. Browsers skip entries made without a click, so the first click sets it.
 */
export function listenForBackKey(press: () => boolean): () => void {
  const keydown = (event: KeyboardEvent) => void (event.key === 'Escape' && !event.isComposing && press());
  const click = () => void (history.state !== GUARD && history.pushState(GUARD, ''));
  const popstate = () => void (history.state !== GUARD && press() && history.forward());
  // Capture phase: text inputs stop key events from bubbling.
  window.addEventListener('keydown', keydown, true);
  window.addEventListener('click', click, true);
  window.addEventListener('popstate', popstate);
  return () => {
    window.removeEventListener('keydown', keydown, true);
    window.removeEventListener('click', click, true);
    window.removeEventListener('popstate', popstate);
  };
}

/** A page can't close itself, so go back in history. */
export const exitApp = (): void => history.back();
