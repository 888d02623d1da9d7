const GUARD = 'back key guard';

/** True from `exitApp` until the next click, which can only come if the page is still there. */
let isLeaving = false;

/**
 * In a browser, Escape and the browser's own back button are the back key. One guard entry in the history
 * catches the button. Browsers skip entries made without a click, so the first click sets it.
 */
export function listenForBackKey(press: () => boolean): () => void {
  const keydown = (event: KeyboardEvent) => void (event.key === 'Escape' && !event.isComposing && press());
  const click = () => {
    isLeaving = false;
    if (history.state !== GUARD) history.pushState(GUARD, '');
  };
  const popstate = () => {
    if (history.state === GUARD || isLeaving) return;
    // Returning to the guard would cancel an exit that this press has started.
    if (press() && !isLeaving) history.forward();
  };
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

/** A page can't close itself, so go back in history, past the guard entry. */
export function exitApp(): void {
  isLeaving = true;
  history.go(history.state === GUARD ? -2 : -1);
}
