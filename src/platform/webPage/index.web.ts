import { createElement, useEffect, useEffectEvent, useRef } from 'react';
import { isText } from '@/utils/checks';
import { readFields } from '@/utils/read';
import type { WebPageProps, WebPages } from './types';

const frameStyle = { flex: 1, width: '100%', border: 0 };

/** It may run and send forms, but not lead the app's own window away. */
const allowed = 'allow-scripts allow-forms allow-same-origin';

/**
 * A browser does not let the app see where another origin's page goes. So the page tells it, by posting
 * `{ address }` to its parent; only the page in this frame is heard, and only while it is on its first origin.
 */
function FramedPage({ address, title, shouldLoad }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);

  const hear = useEffectEvent(({ source, origin, data }: MessageEvent) => {
    if (source !== frame.current?.contentWindow || origin !== new URL(address).origin) return;
    const next = readFields(data).address;
    if (isText(next)) shouldLoad(next);
  });
  useEffect(() => {
    const listener = (message: MessageEvent) => hear(message);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  return createElement('iframe', { ref: frame, src: address, title, sandbox: allowed, style: frameStyle });
}

const webPages: WebPages = { WebPage: FramedPage };

export const { WebPage } = webPages;
