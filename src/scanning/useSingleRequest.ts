import { useRef, useState } from 'react';

/** Runs one request at a time. Its response is used only while `isHere` is true and the request has not been dropped. */
export function useSingleRequest(isHere: () => boolean) {
  const pending = useRef<object>(undefined);
  const [waiting, setWaiting] = useState(false);
  const setPending = (request: object | undefined) => {
    pending.current = request;
    setWaiting(request !== undefined);
  };
  return {
    waiting,
    drop: () => setPending(undefined),
    ask: async <Answer>(send: (isOpen: () => boolean) => Promise<Answer>): Promise<Answer | undefined> => {
      if (pending.current) return undefined;
      const request = {};
      const isOpen = () => pending.current === request && isHere();
      setPending(request);
      try {
        const answer = await send(isOpen);
        return isOpen() ? answer : undefined;
      } finally {
        if (pending.current === request) setPending(undefined);
      }
    },
  };
}
