import { useEffect, useRef, useState } from 'react';

const shownFor = 3000;

/** The message above the camera. It expires unless `hold` keeps being called. */
export function useScanMessage() {
  const [message, setMessage] = useState('');
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const closeLater = () => {
    clearTimeout(closing.current);
    closing.current = setTimeout(() => setMessage(''), shownFor);
  };
  useEffect(() => () => clearTimeout(closing.current), []);
  return {
    message,
    show: (text: string) => {
      setMessage(text);
      closeLater();
    },
    hold: closeLater,
  };
}
