import { useRef, useState } from 'react';

/**
 * One question at a time that the service has to answer. Its answer counts for as long as `isHere` holds and
 * nobody has dropped the question.
 */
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
