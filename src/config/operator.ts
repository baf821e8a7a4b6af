/**
 * What makes this app the app of one operator. A deployment has its own, as well as its settings and
 * drawings; nothing else names a country, a brand or an account. The values here are the sandbox's.
 */

export const homeCountry = {
  alpha2: 'XV',
  alpha3: 'XVE',
  /** The first two digits of the country's seven-digit station codes. */
  stationPrefix: '77',
} as const;

/** Countries that the railways' own table of station codes does not know, by the first two digits. */
export const otherCountries: Readonly<Record<string, string>> = { 63: 'XEA', 64: 'XNW' };

/** What the planner adds to the name of a partner's stop, and the partner's name. */
export const busNames = [
  { marker: '[Oskavia]', title: 'Oskavia' },
  { marker: '[Quelbus]', title: 'Quelbus' },
] as const;

/** The international booking page in each language, on the host of the settings. */
export const internationalBookingPages = {
  en: '/en/booking/velmora',
  nl: '/nl/kopen/velmora',
  fr: '/fr/acheter/velmora',
  de: '/de/buchen/velmora',
} as const;

/** How the international booking page counts the visits that come from the app. */
export const internationalBookingCampaign = 'app-journey-planner';

/** How the website counts the visits that come from the app. */
export const websiteVisits = { medium: 'static', source: 'apptagvelmora' } as const;

/** The campaign of each page of the website. The last two count as the privacy page and as the FAQ. */
export const websiteCampaigns = {
  WEBSITE: { campaign: 'support', content: 'textlink_{{language}}_root' },
  PRIVACY: { campaign: 'legal', content: 'textlink_{{language}}_privacy' },
  FAQ: { campaign: 'support', content: 'textlink_{{language}}_faq' },
  TRAVEL_CONDITIONS: { campaign: 'legal', content: 'textlink_{{language}}_terms' },
  SALES_CONDITIONS: { campaign: 'legal', content: 'textlink_{{language}}_salesconditions' },
  ACCESSIBILITY_DECLARATION: { campaign: 'legal', content: 'textlink_{{language}}_privacy' },
  MORE_INFO: { campaign: 'support', content: 'textlink_{{language}}_faq' },
} as const;

/** The pages of the website that belong to no campaign. */
export const websitePaths = {
  travelCard: 'travel-info/prepare-for-your-journey/kolvo-card/get-a-kolvo-card',
  zoneSubscription: 'tickets-and-railcards/trivo',
  refundForm: 'support/forms/reimbursement-compensation/other-reason',
} as const;

type StoreEntry = { appName: string; appStoreId: string; appStoreLocale: string; playStoreId: string };

const inStores = (appStoreId: string, playStoreId: string): StoreEntry => ({
  appName: '',
  appStoreId,
  appStoreLocale: homeCountry.alpha2.toLowerCase(),
  playStoreId,
});

/**
 * The ways to pay that are confirmed in a bank app, by the provider's product id. A phone admits to having such
 * an app only when app.json names the scheme of its links.
 */
export const NATIVE_PAYMENT_APPS_MAP: Readonly<Record<number, StoreEntry>> = {
  3104: inStores('000003104', 'example.brenmoor.bank'),
  3012: inStores('000003012', 'example.zelvopay.app'),
  840: inStores('000000840', 'example.purselle.wallet'),
  3120: inStores('000003120', 'example.oskavell.savings'),
};

/** By which a purchase is named to the bank, and so perhaps on the traveller's statement. */
export const paymentDescriptor = 'ORVEL/TAVIK tickets';

/** The ids under which the partner operators' products are sold. */
export const PTO_CONSTANT = {
  TECNEXT: 'NEXT',
  BUZZYPAZZ: 'BUZZYPAZZ',
  OMNIPAS: 'OMNIPAS',
  CITYNET: 'CITYNET',
  TECHORIZONPLUS: 'TECHORIZONPLUS',
  TECHORIZON: 'HORIZON',
  STIB: 'MIVB/STIB',
  TECEXPRESS: 'EXPRESS',
} as const;

/** Names, numbers and addresses that stand in the app's texts as %{name}. */
export const operatorTexts: Readonly<Record<string, string>> = {
  accountBrand: 'My ORVEL',
  operatorName: 'ORVEL',
  mainApp: 'Orvel',
  parkingProduct: 'ORVEL Parking',
  zoneSubscription: 'Trivo',
  zoneSubscriptionInText: 'trivo',
  travelCard: 'Kolvo',
  travelCardInCapitals: 'KOLVO',
  partnerOperator: 'TEC',
  partnerSubscription: 'Next',
  paymentProvider: 'Ingenico',
  securityService: 'Vigilo',
  customerServiceOpens: '7:00',
  customerServiceCloses: '21:30',
  customerServicePhone: '+99977010101',
  customerServicePhoneShown: '+999 77 010 101',
  securityServicePhoneShown: '+999 77 010 102',
  voucherCarePhone: '+99977010103',
  facebookAccount: '@orvel.example',
  instagramAccount: '@orvel.example',
  twitterAccount: '@orvel.example',
  whatsappAccount: '+999 77 010 104',
  websiteEn: 'www.orvel.example/en',
  websiteNl: 'www.orvel.example/nl',
  websiteFr: 'www.orvel.example/fr',
  websiteDe: 'www.orvel.example/de',
};
