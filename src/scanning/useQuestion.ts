import { useRef, useState } from 'react';

/** Runs one request at a time. Its response is used only while `isHere` is true and the request has not been dropped. */
export function useQuestion(isHere: () => boolean) {
  const asked = useRef<object>(undefined);
  const [waiting, setWaiting] = useState(false);
  const turnTo = (question: object | undefined) => {
    asked.current = question;
    setWaiting(question !== undefined);
  };
  return {
    waiting,
    drop: () => turnTo(undefined),
    ask: async <Answer>(find: (isOpen: () => boolean) => Promise<Answer>): Promise<Answer | undefined> => {
      if (asked.current) return undefined;
      const question = {};
      const isOpen = () => asked.current === question && isHere();
      turnTo(question);
      try {
        const answer = await find(isOpen);
        return isOpen() ? answer : undefined;
      } finally {
        if (asked.current === question) turnTo(undefined);
      }
    },
  };
}
