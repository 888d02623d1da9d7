/** How long a code must be out of view before it counts as shown again. A slow phone scans about once a second. */
const outOfView = 2000;

/**
 * A camera reports a code many times a second. The gate passes a code once while it stays in view, and passes
 * none while one is being handled or for `rearmMs` afterwards. It uses the monotonic clock, because the phone's
 * wall clock can jump back.
 */
export function createReadGate(rearmMs: number, now = () => performance.now()) {
  let busy = false;
  let closedUntil = 0;
  let last = { code: '', seen: -Infinity };

  return async (code: string, handle: (code: string) => void | Promise<void>, stillInView?: () => void): Promise<void> => {
    const inView = code === last.code && now() - last.seen < outOfView;
    if (inView) last.seen = now();
    if (inView && !busy) stillInView?.();
    if (busy || inView || now() < closedUntil) return;
    last = { code, seen: now() };
    busy = true;
    try {
      await handle(code);
    } finally {
      busy = false;
      last.seen = now();
      closedUntil = now() + rearmMs;
    }
  };
}
