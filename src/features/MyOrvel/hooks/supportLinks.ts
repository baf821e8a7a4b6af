import type { LanguageCode } from '@/i18n/languages';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { Phones } from '../effects/links/phones';
import { SocialMedia, SocialMediaLinks } from '../effects/links/socialMedia';

/** Where those turn whose mail does not help. Each press is reported. */
export const supportLinks = (language: LanguageCode) => ({
  openFacebook: () => {
    SocialMediaLinks.openSocialMedia(SocialMedia.FACEBOOK, language);
    eventTracking(Events.MyOrvelFacebook);
  },
  openWhatsApp: () => {
    SocialMediaLinks.openSocialMedia(SocialMedia.WHATSAPP, language);
    eventTracking(Events.MyOrvelWhatsApp);
  },
  call: () => {
    Phones.contactCustomerSupport();
    eventTracking(Events.MyOrvelContactCenter);
  },
});
