type Setting = {
  type: 'text' | 'number' | 'flag';
  isRequired?: true;
  /** The build supplies two variants, ending in _ANDROID and _IOS. */
  isPlatformSpecific?: true;
  /** Stored enciphered; deciphered by its name whenever it is read. */
  isSecret?: true;
};

const text = { type: 'text' } as const;
const number = { type: 'number' } as const;
const flag = { type: 'flag' } as const;
const required = { isRequired: true } as const;
const perPlatform = { isRequired: true, isPlatformSpecific: true } as const;
const secret = { isRequired: true, isSecret: true } as const;

/** What the settings file of a build may hold. */
export const settingsSchema = {
  APP_IDENTIFIER: { ...text, ...required },
  DEEPLINK_SCHEME: { ...text, ...required },
  APP_STORE_WITH_ID: { ...text, ...perPlatform },
  MAIN_APP_LINK: { ...text, ...perPlatform },
  MAIN_APP_STORE_LINK: { ...text, ...perPlatform },
  LATEST_SUPPORTED_VERSION: { ...text, ...perPlatform },
  LATEST_SUPPORTED_BUILD_NUMBER: { ...text, ...perPlatform },
  REMOTE_CONFIG_ENABLED: { ...flag, ...required },
  REMOTE_CONFIG_CACHE_SEC: { ...number, ...required },

  QUAREL_HOST: { ...text, ...secret },
  QUAREL_STATION_HOST: { ...text, ...secret },
  QUAREL_ACCESS_KEY: { ...text, ...secret, ...perPlatform },
  QUAREL_TIMEOUT_MS: { ...number, ...required },
  USE_NEVO_FOR_OCCUPANCY: flag,
  PREDICTIVE_WIZARD_OCCUPANCY_LEVELS: number,
  PREDICTIVE_WIZARD_HOST: { ...text, ...secret },
  PREDICTIVE_WIZARD_TOKEN: { ...text, ...secret },
  PREDICTIVE_WIZARD_DELAY_ENABLED: { ...flag, ...required },
  PREDICTIVE_WIZARD_OCCUPANCY_ENABLED: { ...flag, ...required },
  PREDICTIVE_WIZARD_TIMEOUT_MS: { ...number, ...required },

  FEATURE_FAVORITE_TRIPS_BUILD: flag,
  FEATURE_FAVORITE_TRIPS_ENABLED: { ...flag, ...required },
  TRAVEL_ALERTS_API_HOST: { ...text, ...secret },
  TRAVEL_ALERTS_SUBSCRIPTION_KEY: { ...text, ...required },
  TRAVEL_ALERTS_REQUEST_TIMEOUT_MS: { ...number, ...required },
  TRAVEL_ALERTS_BACKGROUND_SYNC_INTERVAL_MS: { ...number, ...required },
  TRAVEL_ALERTS_REALTIME_PRE_MINUTES: { ...number, ...required },
  TRAVEL_ALERTS_REALTIME_AFTER_MINUTES: { ...number, ...required },
  TRAVEL_ALERTS_POLLING_ENABLED: { ...flag, ...required },
  TRAVEL_ALERTS_POLLING_LEAP_MINUTES: { ...number, ...required },
  TRAVEL_ALERTS_POLLING_INTERVAL_LEAP_MINUTES: { ...number, ...required },
  TRAVEL_ALERTS_POLLING_INTERVAL_REALTIME_MINUTES: { ...number, ...required },

  FEATURE_MYORVEL_ENABLED: { ...flag, ...required },
  QUAREL_OIDC_ISSUER: { ...text, ...required },
  QUAREL_OIDC_CLIENT_ID: { ...text, ...secret },
  QUAREL_OIDC_REDIRECT_URL: { ...text, ...required },
  LOGIN_WEBVIEW_AUTHORIZE_URL: text,
  PROFILE_API_HOST: { ...text, ...secret },
  PROFILE_API_TIMEOUT_MS: { ...number, ...required },

  BFF_API_KEY: { ...text, ...secret, ...perPlatform },
  USE_CORRELATION_HEADER: text,
  USE_SESSION_HEADER: text,

  FEATURE_TICKETING_ENABLED: { ...flag, ...required },
  TICKETING_API_HOST: { ...text, ...secret },
  SALES_REQUEST_TIMEOUT_MS: { ...number, ...required },
  SALES_ORDER_SYNC_TIMEOUT_INTERVAL1_SEC: { ...number, ...required },
  SALES_ORDER_SYNC_TIMEOUT_INTERVAL2_SEC: { ...number, ...required },
  SALES_ORDER_EAGER_SYNC_INTERVAL_SEC: { ...number, ...required },
  SALES_ORDER_MAX_PENDING_SEC: { ...number, ...required },
  SALES_CONDITIONS_URL: { ...text, ...required },
  SALES_TRAVEL_CONDITIONS_URL: { ...text, ...required },
  OTHER_PRODUCTS_ENABLED: flag,
  IS_KOLVO_ENABLED: flag,
  TRIVO_INDUSTRIALIZATION_ENABLED: flag,
  FEATURE_VOUCHER_ENABLED: flag,
  INTERNATIONAL_PURCHASES_HOST: { ...text, ...required },
  INTERNATIONAL_PURCHASES_UTM_SOURCE: { ...text, ...required },

  INGENICO_PROXY_HOST: { ...text, ...secret },
  INGENICO_CONFIG_IS_PRODUCTION_MODE: { ...flag, ...required },
  INGENICO_CONFIG_APP_IDENTIFIER: { ...text, ...required },
  INGENICO_SESSION_DURATION_SEC: number,
  INGENICO_FETCH_PENDING_PAYMENT_INTERVAL_MS: { ...number, ...required },
  INGENICO_REQUEST_TIMEOUT_MS: { ...number, ...required },
  INGENICO_SECURE_PAYMENT_HOST: { ...text, ...required },
  INGENICO_BELFIUS_DEEPLINK: { ...text, ...required },

  FEATURE_STATIONS_ENABLED: flag,

  VELMORA_WEBSITE_HOST: { ...text, ...required },
  VELMORA_PRIVACY_SUFFIX: { ...text, ...required },
  VELMORA_ACCESSIBILITY_DECLARATION_SUFFIX: { ...text, ...required },
  VELMORA_FAQ_SUFFIX: { ...text, ...required },
  VELMORA_NEED_INFO_SUFFIX: { ...text, ...required },
  VELMORA_SALES_CONDITIONS_SUFFIX: { ...text, ...required },
  VELMORA_TRAVEL_CONDITIONS_SUFFIX: { ...text, ...required },
  VELMORA_ACCOUNT_DELETION_SUFIX: { ...text, ...required },
  VELMORA_MYORVEL_SUFFIX: { ...text, ...required },
  SOCIAL_MEDIA_TWITTER: { ...text, ...required },
  SOCIAL_MEDIA_FACEBOOK: { ...text, ...required },
  SOCIAL_MEDIA_INSTAGRAM: { ...text, ...required },
  SOCIAL_MEDIA_WHATSAPP: { ...text, ...required },
  SOCIAL_MEDIA_ACCOUNT_NL: { ...text, ...required },
  SOCIAL_MEDIA_ACCOUNT_OTHER: { ...text, ...required },
  SOCIAL_MEDIA_MESSENGER_NL: { ...text, ...required },
  SOCIAL_MEDIA_MESSENGER_OTHER: { ...text, ...required },
  VELMORA_VIGILO_PHONE: { ...text, ...required },
  IS_FB_MESSANGER_FORCED: flag,

  INSTABUG_ENABLED: { ...flag, ...required },
  INSTABUG_IS_LIVE: { ...flag, ...required },
  INSTABUG_JS_ERROR_LOGGING_ENABLED: { ...flag, ...required },
  INSTABUG_APP_TOKEN: { ...text, ...required },
  ADOBE_SDK_API_KEY: { ...text, ...required },
  ANALYTICS_TAGGING_ENABLED: flag,
  HAPTIC_FEEDBACK_ENABLED: flag,
  FOLLOW_ANALYTICS_API_KEY: { ...text, ...perPlatform },
  FOLLOW_ANALYTICS_ENABLED: { ...flag, ...required },
  FOLLOW_ANALYTICS_VERBOSE: { ...flag, ...required },
  FOLLOW_ANALYTICS_GEOLOCATION_INTERVAL: { ...number, ...required },
  DESIGN_TOOL_TOKEN: text,
} satisfies Record<string, Setting>;
