import type { LanguageCode } from '@/i18n/languages';
import { Events } from '@/services/analytics/events';
import { Phones } from '../effects/links/phones';
import { SocialMedia, SocialMediaLinks } from '../effects/links/socialMedia';
import { reported } from '../effects/reported';

const { openSocialMedia } = SocialMediaLinks;

/** Where those turn whom a mail does not help. */
export const supportLinks = (language: LanguageCode) => ({
  openFacebook: reported(Events.MyOrvelFacebook, () => openSocialMedia(SocialMedia.FACEBOOK, language)),
  openWhatsApp: reported(Events.MyOrvelWhatsApp, () => openSocialMedia(SocialMedia.WHATSAPP, language)),
  call: reported(Events.MyOrvelContactCenter, Phones.contactCustomerSupport),
});
