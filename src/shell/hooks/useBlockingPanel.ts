import { useEffect, useState } from 'react';

import { timeLimits } from '../service/client';

/** For a panel that holds the whole screen from the start: on view until released, and never longer than the limit. */
export function useBlockingPanel(): [held: boolean, release: () => void] {
  const [held, setHeld] = useState(true);
  useEffect(() => {
    const ending = setTimeout(() => setHeld(false), timeLimits.panel);
    return () => clearTimeout(ending);
  }, []);
  return [held, () => setHeld(false)];
}
