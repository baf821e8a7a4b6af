import { getMyAccountSuffix, getVelmoraWebsiteAccountDeletionSuffix } from '@/config/settings';
import type { LanguageCode } from '@/i18n/languages';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { Phones } from '../effects/links/phones';
import { SocialMedia, SocialMediaLinks } from '../effects/links/socialMedia';
import { openWebsitePath } from '../effects/links/website';

/** Where those turn whom the forms can't help. */
export function useHelpLinks() {
  const language = useAppSelector(getCurrentLanguage);
  return {
    facebook: () => SocialMediaLinks.openSocialMedia(SocialMedia.FACEBOOK, language),
    phone: () => Phones.contactCustomerSupport(),
  };
}

/** What is done to an account on the website alone. */
export const accountPages = (language: LanguageCode) => ({
  openAccount: () => openWebsitePath(language, getMyAccountSuffix()),
  openDeletion: () => openWebsitePath(language, getVelmoraWebsiteAccountDeletionSuffix()),
});
