import { decrypt } from './cipher';
import { remoteConfig } from './remoteConfig';
import type { settingsSchema } from './schema';

/*
 * The getters of the settings that may be enciphered. Only what sends requests reads them, which keeps the
 * cipher out of the first script.
 */

type Schema = typeof settingsSchema;
type SecretKey = {
  [Key in keyof Schema]: Schema[Key] extends { isSecret: true } ? Key : never;
}[keyof Schema];

const secret = (key: SecretKey) => () => {
  const stored = remoteConfig.get(key);
  return stored && decrypt(key, stored);
};

export const getRouteplannerHost = secret('QUAREL_HOST');
export const getStationsHost = secret('QUAREL_STATION_HOST');
export const getRouteplannerApiKey = secret('QUAREL_ACCESS_KEY');
export const getTravelAlertsHost = secret('TRAVEL_ALERTS_API_HOST');
export const getProfileClientId = secret('QUAREL_OIDC_CLIENT_ID');
export const getProfileAPIHost = secret('PROFILE_API_HOST');
export const getBFFApiKey = secret('BFF_API_KEY');
export const getTicketingAPIHost = secret('TICKETING_API_HOST');
export const getPaymentProxyHost = secret('INGENICO_PROXY_HOST');
