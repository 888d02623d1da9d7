import { useEffect, useState } from 'react';

import { timeLimits } from '../service/client';

/** State of a full-screen loader: visible from mount until released or timed out. */
export function useBlockingPanel(): [visible: boolean, release: () => void] {
  const [visible, setVisible] = useState(true);
  useEffect(() => {
    const ending = setTimeout(() => setVisible(false), timeLimits.panel);
    return () => clearTimeout(ending);
  }, []);
  return [visible, () => setVisible(false)];
}
