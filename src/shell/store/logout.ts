const resets = new Set<() => void>();
let logouts = 0;

/** Registers how to reset user data that is kept outside the store. Call it once, at the top level of the file that keeps the data. */
export function onLogout(reset: () => void): void {
  resets.add(reset);
}

/** Forgets everything that belongs to the current user. */
export function resetUserState(): void {
  logouts += 1;
  resets.forEach((reset) => reset());
}

/**
 * Passes a result on unless the user has logged out meanwhile. After a logout the promise never settles, so the
 * caller's remaining steps can neither show a message to the next user nor send anything in their name.
 */
export async function dropAfterLogout<Result>(work: Promise<Result>): Promise<Result> {
  const before = logouts;
  await work.catch(() => {});
  return before === logouts ? work : new Promise<never>(() => {});
}
