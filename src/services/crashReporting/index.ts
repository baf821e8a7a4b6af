import type { OrvelError } from '@/errors/OrvelError';
import type { LanguageCode } from '@/i18n/languages';
import { quietly } from '../quietly';
import { crashReporter } from './crashReporter';

export const initCrashAnalytics = (): void => crashReporter.initInstabug();

export const updateLanguage = (language?: LanguageCode): void =>
  quietly(() => crashReporter.localeConfiguration(language));

export const registerUser = (user: { email: string; firstname: string; lastname: string }): void =>
  quietly(() =>
    crashReporter.registerUser({ email: user.email, userName: `${user.firstname} ${user.lastname}` }),
  );

export const logoutUser = (): void => quietly(() => crashReporter.logoutUser());

export function logError(error: OrvelError): void {
  if (!error.skipLogging) crashReporter.logJSError(error);
}
