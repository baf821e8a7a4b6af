/** What a value has to look like. `scripts/buildSettings.ts` says so before anything is started or made. */
export type SettingType = 'text' | 'number' | 'flag' | 'version' | 'build' | 'address';

type Setting = {
  type: SettingType;
  /** The build supplies two variants, ending in _ANDROID and _IOS. */
  isPlatformSpecific?: true;
  /** May be stored enciphered; deciphered by its name whenever it is read. */
  isSecret?: true;
};

const text = { type: 'text' } as const;
const number = { type: 'number' } as const;
const flag = { type: 'flag' } as const;
const version = { type: 'version' } as const;
const build = { type: 'build' } as const;
const address = { type: 'address' } as const;
const perPlatform = { isPlatformSpecific: true } as const;
const secretText = { ...text, isSecret: true } as const;
const secretAddress = { ...address, isSecret: true } as const;

/**
 * All that a settings file may hold; a name that is missing here is taken for a slip. What the app takes for a setting
 * without a value stands at its getter, in settings.ts.
 */
export const settingsSchema = {
  APP_IDENTIFIER: text,
  DEEPLINK_SCHEME: text,
  APP_STORE_WITH_ID: { ...text, ...perPlatform },
  MAIN_APP_LINK: { ...text, ...perPlatform },
  MAIN_APP_STORE_LINK: { ...text, ...perPlatform },
  LATEST_SUPPORTED_VERSION: { ...version, ...perPlatform },
  LATEST_SUPPORTED_BUILD_NUMBER: { ...build, ...perPlatform },
  LATEST_RELEASED_BUILD_NUMBER: number,
  REMOTE_CONFIG_ENABLED: flag,
  REMOTE_CONFIG_CACHE_SEC: number,
  SANDBOX_HOST: address,

  QUAREL_HOST: secretAddress,
  QUAREL_STATION_HOST: secretAddress,
  QUAREL_ACCESS_KEY: { ...secretText, ...perPlatform },
  QUAREL_TIMEOUT_MS: number,
  QUAREL_MAX_METERS_BIKE: number,
  QUAREL_MAX_METERS_CAR: number,
  QUAREL_MAX_METERS_WALK: number,
  VISIBLE_TRIPS_BATCH_NUMBER: number,
  CURRENT_LOCATION_TIMEOUT_DELAY: number,
  FOLLOW_ANALYTICS_GEOLOCATION_FETCH_DELAY: number,
  USE_NEVO_FOR_OCCUPANCY: flag,
  PREDICTIVE_WIZARD_OCCUPANCY_LEVELS: number,
  PREDICTIVE_WIZARD_HOST: secretAddress,
  PREDICTIVE_WIZARD_TOKEN: secretText,
  PREDICTIVE_WIZARD_DELAY_ENABLED: flag,
  PREDICTIVE_WIZARD_OCCUPANCY_ENABLED: flag,
  PREDICTIVE_WIZARD_TIMEOUT_MS: number,

  FEATURE_FAVORITE_TRIPS_BUILD: flag,
  FEATURE_FAVORITE_TRIPS_ENABLED: flag,
  TRAVEL_ALERTS_API_HOST: secretAddress,
  TRAVEL_ALERTS_SUBSCRIPTION_KEY: text,
  TRAVEL_ALERTS_REQUEST_TIMEOUT_MS: number,
  TRAVEL_ALERTS_BACKGROUND_SYNC_INTERVAL_MS: number,
  TRAVEL_ALERTS_REALTIME_PRE_MINUTES: number,
  TRAVEL_ALERTS_REALTIME_AFTER_MINUTES: number,
  TRAVEL_ALERTS_POLLING_ENABLED: flag,
  TRAVEL_ALERTS_POLLING_LEAP_MINUTES: number,
  TRAVEL_ALERTS_POLLING_INTERVAL_LEAP_MINUTES: number,
  TRAVEL_ALERTS_POLLING_INTERVAL_REALTIME_MINUTES: number,

  FEATURE_MYORVEL_ENABLED: flag,
  QUAREL_OIDC_ISSUER: address,
  QUAREL_OIDC_CLIENT_ID: secretText,
  QUAREL_OIDC_REDIRECT_URL: text,
  LOGIN_WEBVIEW_AUTHORIZE_URL: text,
  PROFILE_API_HOST: secretAddress,
  PROFILE_API_TIMEOUT_MS: number,

  BFF_API_KEY: { ...secretText, ...perPlatform },
  USE_CORRELATION_HEADER: text,
  USE_SESSION_HEADER: text,

  FEATURE_TICKETING_ENABLED: flag,
  TICKETING_API_HOST: secretAddress,
  SALES_REQUEST_TIMEOUT_MS: number,
  SALES_ORDER_SYNC_TIMEOUT_INTERVAL1_SEC: number,
  SALES_ORDER_SYNC_TIMEOUT_INTERVAL2_SEC: number,
  SALES_ORDER_EAGER_SYNC_INTERVAL_SEC: number,
  SALES_ORDER_MAX_PENDING_SEC: number,
  SALES_CONDITIONS_URL: text,
  SALES_TRAVEL_CONDITIONS_URL: text,
  OTHER_PRODUCTS_ENABLED: flag,
  IS_KOLVO_ENABLED: flag,
  TRIVO_INDUSTRIALIZATION_ENABLED: flag,
  FEATURE_VOUCHER_ENABLED: flag,
  INTERNATIONAL_PURCHASES_HOST: address,
  INTERNATIONAL_PURCHASES_UTM_SOURCE: text,

  INGENICO_PROXY_HOST: secretAddress,
  INGENICO_CONFIG_IS_PRODUCTION_MODE: flag,
  INGENICO_CONFIG_APP_IDENTIFIER: text,
  INGENICO_SESSION_DURATION_SEC: number,
  INGENICO_FETCH_PENDING_PAYMENT_INTERVAL_MS: number,
  INGENICO_REQUEST_TIMEOUT_MS: number,
  INGENICO_SECURE_PAYMENT_HOST: address,
  INGENICO_BELFIUS_DEEPLINK: text,

  FEATURE_STATIONS_ENABLED: flag,

  VELMORA_WEBSITE_HOST: address,
  VELMORA_PRIVACY_SUFFIX: text,
  VELMORA_ACCESSIBILITY_DECLARATION_SUFFIX: text,
  VELMORA_FAQ_SUFFIX: text,
  VELMORA_NEED_INFO_SUFFIX: text,
  VELMORA_SALES_CONDITIONS_SUFFIX: text,
  VELMORA_TRAVEL_CONDITIONS_SUFFIX: text,
  VELMORA_ACCOUNT_DELETION_SUFIX: text,
  VELMORA_MYORVEL_SUFFIX: text,
  SOCIAL_MEDIA_TWITTER: text,
  SOCIAL_MEDIA_FACEBOOK: text,
  SOCIAL_MEDIA_INSTAGRAM: text,
  SOCIAL_MEDIA_WHATSAPP: text,
  SOCIAL_MEDIA_ACCOUNT_NL: text,
  SOCIAL_MEDIA_ACCOUNT_OTHER: text,
  SOCIAL_MEDIA_MESSENGER_NL: text,
  SOCIAL_MEDIA_MESSENGER_OTHER: text,
  VELMORA_VIGILO_PHONE: text,
  IS_FB_MESSANGER_FORCED: flag,

  INSTABUG_ENABLED: flag,
  INSTABUG_IS_LIVE: flag,
  INSTABUG_JS_ERROR_LOGGING_ENABLED: flag,
  INSTABUG_APP_TOKEN: text,
  ADOBE_SDK_API_KEY: text,
  ANALYTICS_TAGGING_ENABLED: flag,
  HAPTIC_FEEDBACK_ENABLED: flag,
  FOLLOW_ANALYTICS_API_KEY: { ...text, ...perPlatform },
  FOLLOW_ANALYTICS_ENABLED: flag,
  FOLLOW_ANALYTICS_VERBOSE: flag,
  FOLLOW_ANALYTICS_GEOLOCATION_INTERVAL: number,
  DESIGN_TOOL_TOKEN: text,
} satisfies Record<string, Setting>;

export type SettingName = keyof typeof settingsSchema;
