import { Linking } from 'react-native';
import { isIos } from '../device';
import { dialLink } from './dialLink';
import type { Links } from './types';

export const links: Links = {
  claimScheme: () => {},
  initial: () =>
    Linking.getInitialURL().then(
      (url) => url ?? null,
      () => null,
    ),
  // An iPhone never repeats it, and on Android the app's window drops it (config/withNewLinksOnly.js).
  forgetInitial: () => {},
  onLink: (listener) => {
    const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
  canOpen: (url) => Linking.canOpenURL(url).catch(() => false),
  open: async (url) => {
    await Linking.openURL(url);
  },
  dial: (number) => links.open(dialLink(isIos ? 'telprompt' : 'tel', number)),
  canOpenSettings: true,
  openSettings: () => Linking.openSettings(),
};
