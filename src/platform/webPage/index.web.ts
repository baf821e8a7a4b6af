import {
  createElement,
  Fragment,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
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
function FramedPage({ ref, address, title, shouldLoad, onMessage, loadingMark }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  // Another origin's page can't be told to reload: it gets a new frame, and begins at its first address.
  const [visit, setVisit] = useState(0);
  const [loadedVisit, setLoadedVisit] = useState<number>();
  useImperativeHandle(ref, () => ({ reload: () => setVisit((last) => last + 1) }), []);

  const hear = useEffectEvent(({ source, origin, data }: MessageEvent) => {
    if (source !== frame.current?.contentWindow || origin !== new URL(address).origin) return;
    const next = readFields(data).address;
    if (isText(next)) shouldLoad(next);
    else if (isText(data)) onMessage?.(data);
  });
  useEffect(() => {
    const listener = (message: MessageEvent) => hear(message);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  const page = createElement('iframe', {
    key: visit,
    ref: frame,
    src: address,
    title,
    sandbox: allowed,
    style: frameStyle,
    onLoad: () => setLoadedVisit(visit),
  });
  return createElement(Fragment, null, page, loadedVisit !== visit && loadingMark);
}

const webPages: WebPages = { WebPage: FramedPage };

export const { WebPage } = webPages;
