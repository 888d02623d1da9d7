/** `Pressable` renders these roles as plain elements that react to Enter only, so Space would scroll the page. */
const controls = '[role="checkbox"], [role="switch"], [role="radio"], [role="option"], [role="tab"]';

/** Makes Space press the focused control as it presses a native button: once, when the key is released. */
export function listenForSpaceKey(): void {
  let pressed: HTMLElement | undefined;
  window.addEventListener('keydown', (event) => {
    const { key, target, repeat } = event;
    if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(controls)) return;
    event.preventDefault();
    // A repeat may belong to a key that was pressed on another control.
    if (!repeat) pressed = target;
  });
  window.addEventListener('keyup', ({ key, target }) => {
    if (key !== ' ') return;
    if (target === pressed) pressed?.click();
    pressed = undefined;
  });
}
