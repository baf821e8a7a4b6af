/** @jest-environment jsdom */
import { URL } from 'node:url';
import { act, createRef } from 'react';
import { WebPage } from './index.web';
import type { WebPageHandle } from './types';

const { createRoot } = require('react-dom/client');

// Expo's own URL is the phones', and does not load in a page.
Object.assign(globalThis, { URL, IS_REACT_ACT_ENVIRONMENT: true });

test('only the page in the frame is heard, and only from its own origin', () => {
  const shouldLoad = jest.fn();
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  act(() =>
    root.render(<WebPage address="https://login.example/a" title="Log in" shouldLoad={shouldLoad} />),
  );
  const page = document.querySelector('iframe')?.contentWindow;
  const post = (source: Window | null | undefined, origin: string, data: unknown) =>
    window.dispatchEvent(new MessageEvent('message', { source, origin, data }));

  post(window, 'https://login.example', { address: 'from another window' });
  post(page, 'https://stranger.example', { address: 'from another origin' });
  post(page, 'https://login.example', 'no address');
  post(page, 'https://login.example', { address: 'https://login.example/b' });
  expect(shouldLoad.mock.calls).toEqual([['https://login.example/b']]);
});

test('the loading mark stands until the page has loaded, and again after a reload', () => {
  const handle = createRef<WebPageHandle>();
  const holder = document.body.appendChild(document.createElement('div'));
  const page = { address: 'https://pay.example/a', title: 'Pay', shouldLoad: () => true };
  act(() => createRoot(holder).render(<WebPage {...page} ref={handle} loadingMark={<progress />} />));
  const frame = holder.querySelector('iframe');
  const isLoading = () => holder.querySelector('progress') !== null;
  expect(isLoading()).toBe(true);

  act(() => void frame?.dispatchEvent(new Event('load')));
  expect(isLoading()).toBe(false);
  act(() => handle.current?.reload());
  expect([isLoading(), frame?.isConnected]).toEqual([true, false]);
});
