import { getMyAccountSuffix, getVelmoraWebsiteAccountDeletionSuffix } from '@/config/settings';
import type { LanguageCode } from '@/i18n/languages';
import { openWebsitePath } from '../effects/links/website';

/** What is done to an account on the website alone. */
export const accountPages = (language: LanguageCode) => ({
  openAccount: () => openWebsitePath(language, getMyAccountSuffix()),
  openDeletion: () => openWebsitePath(language, getVelmoraWebsiteAccountDeletionSuffix()),
});
