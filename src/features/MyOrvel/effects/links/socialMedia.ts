import { websitePaths } from '@/config/operator';
import {
  getDutchAccountName,
  getDutchMessengerLink,
  getFacebookLink,
  getOtherAccountName,
  getOtherMessengerLink,
  getTwitterLink,
  getWhatsAppDeepLink,
} from '@/config/settings';
import { alert } from '@/designSystem/overlays/alert';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { links } from '@/platform/links';
import { openIfPossible, quietly } from './open';
import { assembleLink, Links, openWebsitePath } from './website';

export const SocialMedia = {
  FACEBOOK: 'FACEBOOK',
  TWITTER: 'TWITTER',
  INSTAGRAM: 'INSTAGRAMM',
  WHATSAPP: 'WHATSAPP',
} as const;
export type SocialMedia = (typeof SocialMedia)[keyof typeof SocialMedia];

async function openSocialMedia(medium: SocialMedia, language: LanguageCode): Promise<void> {
  const account = language === 'nl' ? getDutchAccountName() : getOtherAccountName();
  if (medium === SocialMedia.FACEBOOK) await openIfPossible([getFacebookLink(), account].join('/'));
  if (medium === SocialMedia.TWITTER) await openIfPossible([getTwitterLink(), account].join('/'));
  if (medium === SocialMedia.WHATSAPP) await openIfPossible(getWhatsAppDeepLink());
}

export const SocialMediaLinks = {
  openSocialMedia,
  openWebsite: Links.openWebsite,
  assembleLink,
  openRefundLink: (language: LanguageCode) => openWebsitePath(language, websitePaths.refundForm),
};

/** A web address is opened even where the phone denies that it can. */
export function openMessenger(language?: LanguageCode): Promise<void> {
  const address = language === 'nl' ? getDutchMessengerLink() : getOtherMessengerLink();
  return address?.startsWith('https') ? quietly(links.open(address)) : openIfPossible(address);
}

/** The accounts are kept in Dutch and in French, so everybody else chooses. WhatsApp has one for all. */
export function languageSelectionAlert(
  language: LanguageCode,
  onChoose: (language: LanguageCode) => void,
  showDescription = true,
  medium?: SocialMedia,
): void {
  if (language === 'nl' || language === 'fr' || medium === SocialMedia.WHATSAPP) {
    onChoose(language);
    return;
  }
  alert(
    translate('settings.socialMedia.selectLanguage.title'),
    showDescription ? translate('settings.socialMedia.selectLanguage.description') : '',
    [
      { text: translate('global.buttons.cancel'), style: 'cancel' },
      { text: translate('settings.languages.nl'), onPress: () => onChoose('nl') },
      { text: translate('settings.languages.fr'), onPress: () => onChoose('fr') },
    ],
    { cancelable: false },
  );
}
