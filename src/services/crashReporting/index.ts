import type { OrvelError } from '@/errors/OrvelError';
import type { LanguageCode } from '@/i18n/languages';
import { crashReporter } from './crashReporter';

export const initCrashAnalytics = (): void => crashReporter.initInstabug();

export const updateLanguage = (language?: LanguageCode): void => crashReporter.localeConfiguration(language);

export const registerUser = (user: { email: string; firstname: string; lastname: string }): void =>
  crashReporter.registerUser({ email: user.email, userName: `${user.firstname} ${user.lastname}` });

export const logoutUser = (): void => crashReporter.logoutUser();

export function logError(error: OrvelError): void {
  if (!error.skipLogging) crashReporter.logJSError(error);
}
