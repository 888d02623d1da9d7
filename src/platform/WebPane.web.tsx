import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { isSameOrigin } from './pageOrigin';
import type { WebPaneProps } from './WebPane';

// Gives the iframe its own temporary storage. Browsers without support ignore the attribute.
const credentialless = { credentialless: '' };

/** The web version of the web view: an iframe. */
export function WebPane({ url, title, onMessage, loader, failure }: WebPaneProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [loading, setLoading] = useState(true);
  const [failed, setFailed] = useState(false);
  const handleMessage = useEffectEvent((event: MessageEvent<unknown>) => {
    const fromPage = event.source === frame.current?.contentWindow && isSameOrigin(event.origin, url);
    if (fromPage && typeof event.data === 'string') onMessage(event.data, () => {});
  });
  useEffect(() => {
    const listen = (event: MessageEvent<unknown>) => handleMessage(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);
  // An iframe does not report load errors.
  useEffect(() => {
    fetch(url, { mode: 'no-cors', credentials: 'omit' }).catch(() => setFailed(true));
  }, [url]);
  if (failed) return failure;
  return (
    <>
      {loading && loader}
      <iframe
        {...credentialless}
        ref={frame}
        src={url}
        title={title}
        onLoad={() => setLoading(false)}
        style={{ flex: 1, width: '100%', border: 0, display: loading ? 'none' : 'block' }}
      />
    </>
  );
}
