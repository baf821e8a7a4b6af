import { type Observable, observable } from '@/platform/observable';

/** Which story the page shows and how: "#/design-system/button?theme=dark&control.Disable=true". */
export type Address = { path: string; settings: URLSearchParams };

function readAddress(): Address {
  const [path = '', settings] = window.location.hash.slice(2).split('?');
  return { path, settings: new URLSearchParams(settings) };
}

export const address: Observable<Address> = observable(readAddress());
let shownHash = window.location.hash;

function follow() {
  shownHash = window.location.hash;
  address.set(readAddress());
}

window.addEventListener('popstate', (event) => {
  if (window.location.hash === shownHash) return;
  // The way to another story is no press of the phone's back button.
  event.stopImmediatePropagation();
  follow();
});

/** Changes how the story is shown; what a link to it holds follows. */
export function changeSetting(name: string, value: string): void {
  const { path, settings } = address.get();
  const changed = new URLSearchParams(settings);
  changed.set(name, value);
  window.history.replaceState(window.history.state, '', `#/${path}?${changed}`);
  follow();
}

/** The address of a story in the present language and size of texts. */
export function linkTo(path: string): string {
  const kept = [...address.get().settings].filter(([name]) => ['language', 'textSize'].includes(name));
  return [`#/${path}`, String(new URLSearchParams(kept))].filter(Boolean).join('?');
}
