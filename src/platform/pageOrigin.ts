/** Whether two URLs have the same origin. An invalid URL matches nothing. */
export function isSameOrigin(one: string, other: string): boolean {
  try {
    return new URL(one).origin === new URL(other).origin;
  } catch {
    return false;
  }
}
