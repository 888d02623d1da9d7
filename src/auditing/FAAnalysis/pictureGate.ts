/** Holds back a new picture until the auditor saves or leaves the check point dialog. */
export function createPictureGate() {
  const waiting: (() => void)[] = [];
  let isOpen = false;
  const release = () => waiting.splice(0).forEach((resolve) => resolve());
  return {
    wait: () => new Promise<void>((resolve) => (isOpen ? resolve() : waiting.push(resolve))),
    /** Lets the picture that is waiting now pass. */
    release,
    /** Also lets later pictures pass. */
    open: () => {
      isOpen = true;
      release();
    },
  };
}
