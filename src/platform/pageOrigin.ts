/** Whether two addresses belong to the same site. An address that is none belongs to no site. */
export function isSameOrigin(one: string, other: string): boolean {
  try {
    return new URL(one).origin === new URL(other).origin;
  } catch {
    return false;
  }
}
