/** @jest-environment jsdom */
import { act } from 'react';
import { WebPage } from './index.web';

const { createRoot } = require('react-dom/client');

jest.mock('../device', () => ({ returnPage: 'https://app.example/return.html?tab=1' }));

const channels: { onmessage?: (message: { data: string }) => void; close: jest.Mock }[] = [];
const windows: { closed: boolean; address: string; close: jest.Mock }[] = [];
let isBlocked = false;

class Channel {
  close = jest.fn();
  constructor() {
    channels.push(this);
  }
}

Object.assign(globalThis, { BroadcastChannel: Channel, IS_REACT_ACT_ENVIRONMENT: true });
jest.spyOn(document, 'hasFocus').mockReturnValue(true);
document.body.innerHTML = '<iframe id="opener"></iframe>';
Object.assign(document.querySelector('iframe')?.contentWindow ?? {}, {
  open: (address: string) => {
    if (isBlocked) return null;
    const opened = { closed: false, address, close: jest.fn() };
    windows.push(opened);
    return opened;
  },
});

test.each([
  ['by itself, while a press counts', '1', true, true],
  ['by a press when it has been there before', '1', true, false],
  ['by a press once the last one is over', '2', false, false],
])('the page has a window of its own, opened %s', (_, payment, isActive, opensByItself) => {
  Object.assign(navigator, { userActivation: { isActive } });
  jest.useFakeTimers();
  windows.length = 0;
  const shouldLoad = jest.fn();
  const onClosed = jest.fn();
  const holder = document.createElement('div');
  const root = createRoot(document.body.appendChild(holder));
  const onBlocked = jest.fn();
  const page = { address: `https://pay.example/${payment}`, title: 'Pay', shouldLoad, onClosed, onBlocked };
  const standIn = (open: () => void) => <button type="button" onClick={open} />;
  act(() => root.render(<WebPage {...page} standIn={standIn} />));
  const press = () => act(() => holder.querySelector('button')?.click());
  expect(windows).toHaveLength(opensByItself ? 1 : 0);
  if (!opensByItself) press();
  expect(windows[0]?.address).toBe(page.address);

  // There is never more than one, and only the traveller's own closing is told.
  press();
  expect(windows.map(({ close }) => close.mock.calls.length)).toEqual([1, 0]);
  Object.assign(windows[0] ?? {}, { closed: true });
  jest.advanceTimersByTime(2000);
  expect(onClosed).not.toHaveBeenCalled();
  Object.assign(windows[1] ?? {}, { closed: true });
  jest.advanceTimersByTime(2000);
  expect(onClosed).toHaveBeenCalledTimes(1);

  // Any page can lead to the one that speaks here.
  const hear = channels.findLast(({ onmessage }) => onmessage)?.onmessage;
  for (const words of ['', '?https://pay.example/cancel', '?tab=12', '?tab=%', '?tab=1&id=1', '?id=2&tab=1'])
    hear?.({ data: `https://app.example/return.html${words}` });
  const ours = 'https://app.example/return.html?tab=1&';
  expect(shouldLoad.mock.calls).toEqual([[`${ours}tab=1&id=1`], [`${ours}id=2&tab=1`]]);

  isBlocked = true;
  press();
  expect(onBlocked).toHaveBeenCalledTimes(1);
  isBlocked = false;
  press();
  act(() => root.unmount());
  expect(windows[2]?.close).toHaveBeenCalled();
});
