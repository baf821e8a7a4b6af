import { Linking } from 'react-native';
import { isIos } from '../device';
import { dialLink } from './dialLink';
import { noteLink, takeLinkOfNewStart } from './linkOfNewStart';
import type { Links } from './types';

export const links: Links = {
  claimScheme: () => {},
  initial: async () => {
    const ofNewStart = await takeLinkOfNewStart().catch(() => undefined);
    if (ofNewStart !== undefined) return ofNewStart;
    return (await Linking.getInitialURL().catch(() => null)) ?? null;
  },
  // What opened the app never comes twice: on Android its window drops it (config/withNewLinksOnly.js).
  forgetInitial: () => noteLink(''),
  onLink: (listener) => {
    const subscription = Linking.addEventListener('url', ({ url }) => {
      noteLink(url);
      listener(url);
    });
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
