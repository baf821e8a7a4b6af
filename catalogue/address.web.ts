import { type Observable, observable } from '@/platform/observable';
import { type Address, readLink, withSetting } from './link';

/** Which story the page shows, and how. */
export const address: Observable<Address> = observable(readLink(window.location.hash));
let shownHash = window.location.hash;

function follow() {
  shownHash = window.location.hash;
  address.set(readLink(shownHash));
}

window.addEventListener('popstate', (event) => {
  if (window.location.hash === shownHash) return;
  // The way to another story is no press of the phone's back button.
  event.stopImmediatePropagation();
  follow();
});

/** Changes how the story is shown; what a link to it holds follows. */
export function changeSetting(name: string, value: string): void {
  const { path, settings } = withSetting(address.get(), name, value);
  window.history.replaceState(window.history.state, '', `#/${path}?${settings}`);
  follow();
}
