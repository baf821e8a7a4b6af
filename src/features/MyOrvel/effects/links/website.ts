import { websiteCampaigns, websitePaths, websiteVisits } from '@/config/operator';
import {
  getVelmoraWebsiteAccessibilityDeclarationSuffix,
  getVelmoraWebsiteFaqSuffix,
  getVelmoraWebsiteHost,
  getVelmoraWebsiteMoreInfoSuffix,
  getVelmoraWebsitePrivacySuffix,
  getVelmoraWebsiteSalesTermsSuffix,
  getVelmoraWebsiteTravelTermsSuffix,
} from '@/config/settings';
import type { LanguageCode } from '@/i18n/languages';
import { openIfPossible } from './open';

type WebsitePage = keyof typeof websiteCampaigns;

export const assembleLink = (host: string | undefined, language: string, path: string | undefined) =>
  [host, language.toLowerCase(), path].join('/');

/** Opens a page of the website that belongs to no campaign. */
export const openWebsitePath = (language: LanguageCode, path: string | undefined) =>
  openIfPossible(assembleLink(getVelmoraWebsiteHost(), language, path));

function openPage(page: WebsitePage, language: LanguageCode, ...path: (string | undefined)[]) {
  const { campaign, content } = websiteCampaigns[page];
  const parameters = [
    `utm_medium=${websiteVisits.medium}`,
    `utm_campaign=${campaign}`,
    `utm_source=${websiteVisits.source}`,
    `utm_content=${content.replace('{{language}}', language)}`,
  ];
  return openIfPossible(`${[getVelmoraWebsiteHost(), language, ...path].join('/')}?${parameters.join('&')}`);
}

/** The FAQ exists in Dutch and French only. */
const faqLanguages = { nl: 'nl', en: 'nl', fr: 'fr', de: 'fr' } as const;

/** The pages of the operator's website. */
export const Links = {
  openWebsite: (language) => openPage('WEBSITE', language),
  openPrivacyLink: (language) => openPage('PRIVACY', language, getVelmoraWebsitePrivacySuffix()),
  openAccessibilityDeclarationLink: (language) =>
    openPage('ACCESSIBILITY_DECLARATION', language, getVelmoraWebsiteAccessibilityDeclarationSuffix()),
  openFaqLink: (language) => openPage('FAQ', faqLanguages[language], getVelmoraWebsiteFaqSuffix()),
  openMoreInfoLink: (language) => openPage('MORE_INFO', language, getVelmoraWebsiteMoreInfoSuffix()),
  openTermsConditions: (language) =>
    openPage('TRAVEL_CONDITIONS', language, getVelmoraWebsiteTravelTermsSuffix()),
  openSalesConditions: (language) =>
    openPage('SALES_CONDITIONS', language, getVelmoraWebsiteSalesTermsSuffix()),
  openKolvoLink: (language) => openWebsitePath(language, websitePaths.travelCard),
  openTrivoLink: (language) => openWebsitePath(language, websitePaths.zoneSubscription),
} satisfies Record<string, (language: LanguageCode) => Promise<void>>;
