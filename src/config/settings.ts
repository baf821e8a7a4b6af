import { appVersion, buildNumber, bundleId, returnPage, settingsPlatform } from '@/platform/device';
import { hasValue } from '@/utils/value';
import { buildValues } from './buildValues';
import { remoteConfig } from './remoteConfig';
import type { SettingName } from './schema';
import { isTrue, toNumber } from './valueRules';

/*
 * One getter a setting. Getters are read when they are used and keep nothing, so that a value changed
 * remotely counts from the next call on. Those of the enciphered settings stand in secretSettings.ts.
 */

const read = (key: SettingName) => remoteConfig.get(key);

const text = (key: SettingName) => () => read(key);
const number = (key: SettingName, whenUnset: number) => () => toNumber(read(key), whenUnset);
const offWhenUnset = (key: SettingName) => () => isTrue(read(key));
const isOnOrUnset = (value: string | undefined) => !hasValue(value) || isTrue(value);
const onWhenUnset = (key: SettingName) => () => isOnOrUnset(read(key));

// The app and its versions
export const isRemoteConfigEnabled = offWhenUnset('REMOTE_CONFIG_ENABLED');
export const getRemoteConfigCacheTime = number('REMOTE_CONFIG_CACHE_SEC', 43_200);
export const getLatestSupportedVersionNumber = () => read('LATEST_SUPPORTED_VERSION') || appVersion;
export const getLatestSupportedBuildNumber = () => read('LATEST_SUPPORTED_BUILD_NUMBER') || buildNumber;
export const getLatestReleasedBuildNumber = number('LATEST_RELEASED_BUILD_NUMBER', 1);
export const getStoreLink = text('APP_STORE_WITH_ID');
/** The operator's other travel app, and its page in the store. */
export const getMainAppLink = text('MAIN_APP_LINK');
export const getMainAppStoreLink = text('MAIN_APP_STORE_LINK');
export const getDeeplinkSchema = () => `${read('DEEPLINK_SCHEME')}://`;
/** Where development stand-ins of outside services report to; a real build has none. */
export const getSandboxHost = () => buildValues.SANDBOX_HOST;

// Journey planner, positions and occupancy
export const getRouteplannerTimeoutDelay = number('QUAREL_TIMEOUT_MS', 10_000);
export const getMaxMetersBike = number('QUAREL_MAX_METERS_BIKE', 6000);
export const getMaxMetersCar = number('QUAREL_MAX_METERS_CAR', 12_000);
export const getMaxMetersWalk = number('QUAREL_MAX_METERS_WALK', 2000);
export const getVisibleTripsBatchNumber = number('VISIBLE_TRIPS_BATCH_NUMBER', 3);
export const getCurrentLocationTimeoutDelay = number('CURRENT_LOCATION_TIMEOUT_DELAY', 2000);
export const getFollowAnalyticsGeolocationFetchDelay = number(
  'FOLLOW_ANALYTICS_GEOLOCATION_FETCH_DELAY',
  6000,
);
export const getOccupancyPredictionLevel = number('PREDICTIVE_WIZARD_OCCUPANCY_LEVELS', 4);
export const getUseNevoForOccupancy = offWhenUnset('USE_NEVO_FOR_OCCUPANCY');

// Travel alerts
/** Decides what exists at all, so it comes from the build alone. */
export const buildFavoriteTrips = () => isOnOrUnset(buildValues.FEATURE_FAVORITE_TRIPS_BUILD);
export const isFavoriteTripsEnabled = onWhenUnset('FEATURE_FAVORITE_TRIPS_ENABLED');
export const getTravelAlertsApiKey = text('TRAVEL_ALERTS_SUBSCRIPTION_KEY');
export const getTravelAlertsTimeoutDelay = number('TRAVEL_ALERTS_REQUEST_TIMEOUT_MS', 10_000);
export const getTravelAlertsBackgroundSyncInterval = number(
  'TRAVEL_ALERTS_BACKGROUND_SYNC_INTERVAL_MS',
  20_000,
);
export const getTravelAlertsRealtimePreMinutes = number('TRAVEL_ALERTS_REALTIME_PRE_MINUTES', 0);
export const getTravelAlertsRealtimeAfterMinutes = number('TRAVEL_ALERTS_REALTIME_AFTER_MINUTES', 0);
export const isTravelAlertsPollingEnabled = onWhenUnset('TRAVEL_ALERTS_POLLING_ENABLED');
export const getTravelAlertsPollingLeapMinutes = number('TRAVEL_ALERTS_POLLING_LEAP_MINUTES', 240);
export const getTravelAlertsPollingIntervalForLeap = number('TRAVEL_ALERTS_POLLING_INTERVAL_LEAP_MINUTES', 5);
export const getTravelAlertsPollingIntervalForRealltime = number(
  'TRAVEL_ALERTS_POLLING_INTERVAL_REALTIME_MINUTES',
  5,
);

// Account and identity
export const isMyOrvelEnabled = onWhenUnset('FEATURE_MYORVEL_ENABLED');
export const getProfileIssuer = text('QUAREL_OIDC_ISSUER');
export const getProfileRedirectURL = text('QUAREL_OIDC_REDIRECT_URL');
export const getLoginWebviewAuthorizeURL = text('LOGIN_WEBVIEW_AUTHORIZE_URL');
export const getProfileAPITimeout = number('PROFILE_API_TIMEOUT_MS', 10_000);

// Request headers
/** These two give the raw value: any text switches the header on, "FALSE" included. */
export const isCorrelationIdHeaderPresent = text('USE_CORRELATION_HEADER');
export const useSessionHeader = text('USE_SESSION_HEADER');

// Ticket sales, orders and vouchers
export const isTicketingEnabled = onWhenUnset('FEATURE_TICKETING_ENABLED');
/** Whether this release sells, also while an operator has stopped the sales from afar. */
export const buildTicketing = () => isOnOrUnset(buildValues.FEATURE_TICKETING_ENABLED);
/** Where the sales service is told that a sale was made. */
export const getSalesChannel = () => `MOBILE_${settingsPlatform}` as const;
export const getTicketingRequestTimeout = number('SALES_REQUEST_TIMEOUT_MS', 10_000);
export const getTicketingOrderSyncInterval1 = number('SALES_ORDER_SYNC_TIMEOUT_INTERVAL1_SEC', 5);
export const getTicketingOrderSyncInterval2 = number('SALES_ORDER_SYNC_TIMEOUT_INTERVAL2_SEC', 30);
export const getOrderEagerSyncInterval = number('SALES_ORDER_EAGER_SYNC_INTERVAL_SEC', 60);
export const getOrderMaxPendingTime = number('SALES_ORDER_MAX_PENDING_SEC', 1800);
export const isOtherProductTabEnabled = onWhenUnset('OTHER_PRODUCTS_ENABLED');
export const isKolvoEnabled = offWhenUnset('IS_KOLVO_ENABLED');
export const isTrivoIndustrializationEnabled = offWhenUnset('TRIVO_INDUSTRIALIZATION_ENABLED');
export const buildTrivoIndustrialization = () => isTrue(buildValues.TRIVO_INDUSTRIALIZATION_ENABLED);
export const isFeatureVoucherEnabled = onWhenUnset('FEATURE_VOUCHER_ENABLED');
export const getInternationalTicketingHost = text('INTERNATIONAL_PURCHASES_HOST');
export const getInternationalTicketingUTMSource = text('INTERNATIONAL_PURCHASES_UTM_SOURCE');

// Payments
export const isIngenicoProductionMode = offWhenUnset('INGENICO_CONFIG_IS_PRODUCTION_MODE');
export const isIngenicoAppIdentifier = () => read('INGENICO_CONFIG_APP_IDENTIFIER') || 'Velmora Mobile App';
export const getIngenicoSessionDuration = number('INGENICO_SESSION_DURATION_SEC', 7200);
export const getPaymentTimeoutInterval = number('INGENICO_FETCH_PENDING_PAYMENT_INTERVAL_MS', 15_000);
export const getIngenicoRequestTimeoutInterval = number('INGENICO_REQUEST_TIMEOUT_MS', 25_000);
export const getBelfiusDeeplink = text('INGENICO_BELFIUS_DEEPLINK');
export const getIngenicoReturnDeeplink = () => returnPage ?? `${bundleId}://payment`;
/** Where the provider's pages end when the traveller cancels there. Nothing while their host is unset. */
export const getIngenicoCancelPage = () => {
  const host = read('INGENICO_SECURE_PAYMENT_HOST');
  return host ? `${host}/ncol/prod/Order_Cancel_UTF8.asp` : undefined;
};

// Stations
export const isStationsEnabled = onWhenUnset('FEATURE_STATIONS_ENABLED');

// Website, social media and contact
export const getVelmoraWebsiteHost = text('VELMORA_WEBSITE_HOST');
export const getVelmoraWebsitePrivacySuffix = text('VELMORA_PRIVACY_SUFFIX');
export const getVelmoraWebsiteAccessibilityDeclarationSuffix = text(
  'VELMORA_ACCESSIBILITY_DECLARATION_SUFFIX',
);
export const getVelmoraWebsiteFaqSuffix = text('VELMORA_FAQ_SUFFIX');
export const getVelmoraWebsiteMoreInfoSuffix = text('VELMORA_NEED_INFO_SUFFIX');
export const getVelmoraWebsiteSalesTermsSuffix = text('VELMORA_SALES_CONDITIONS_SUFFIX');
export const getVelmoraWebsiteTravelTermsSuffix = text('VELMORA_TRAVEL_CONDITIONS_SUFFIX');
export const getVelmoraWebsiteAccountDeletionSuffix = text('VELMORA_ACCOUNT_DELETION_SUFIX');
export const getMyAccountSuffix = text('VELMORA_MYORVEL_SUFFIX');
export const getTwitterLink = text('SOCIAL_MEDIA_TWITTER');
export const getFacebookLink = text('SOCIAL_MEDIA_FACEBOOK');
export const getInstagramLink = text('SOCIAL_MEDIA_INSTAGRAM');
export const getWhatsAppDeepLink = text('SOCIAL_MEDIA_WHATSAPP');
export const getDutchAccountName = text('SOCIAL_MEDIA_ACCOUNT_NL');
export const getOtherAccountName = text('SOCIAL_MEDIA_ACCOUNT_OTHER');
export const getDutchMessengerLink = text('SOCIAL_MEDIA_MESSENGER_NL');
export const getOtherMessengerLink = text('SOCIAL_MEDIA_MESSENGER_OTHER');
export const getVelmoraVigiloPhone = text('VELMORA_VIGILO_PHONE');
export const isFBMessangerForced = offWhenUnset('IS_FB_MESSANGER_FORCED');

// Monitoring, analytics and haptics
export const isInstabugEnabled = offWhenUnset('INSTABUG_ENABLED');
export const isInstabugLiveMode = onWhenUnset('INSTABUG_IS_LIVE');
export const isInstabugJSErrorLoggingEnabled = onWhenUnset('INSTABUG_JS_ERROR_LOGGING_ENABLED');
export const getInstabugAPIToken = text('INSTABUG_APP_TOKEN');
export const isTagAnalyticsEnabled = offWhenUnset('ANALYTICS_TAGGING_ENABLED');
export const isHapticFeedbackEnabled = offWhenUnset('HAPTIC_FEEDBACK_ENABLED');
export const getFollowAnalyticsApiKey = text('FOLLOW_ANALYTICS_API_KEY');
