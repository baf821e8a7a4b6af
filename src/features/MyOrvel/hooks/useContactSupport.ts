import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { Phones } from '../effects/links/phones';
import {
  languageSelectionAlert,
  openMessenger,
  SocialMedia,
  SocialMediaLinks,
} from '../effects/links/socialMedia';

/** The ways to the customer service, in the traveller's language. */
export function useContactSupport() {
  const language = useAppSelector(getCurrentLanguage);
  return {
    byPhone: Phones.contactCustomerSupport,
    byMessenger: () => openMessenger(language),
    byMessengerInChosenLanguage: () => languageSelectionAlert(language, openMessenger, false),
    byFacebook: () => SocialMediaLinks.openSocialMedia(SocialMedia.FACEBOOK, language),
    byWhatsApp: () => SocialMediaLinks.openSocialMedia(SocialMedia.WHATSAPP, language),
    byRefundForm: () => SocialMediaLinks.openRefundLink(language),
  };
}
