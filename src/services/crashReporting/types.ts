import type { OrvelError } from '@/errors/OrvelError';
import type { LanguageCode } from '@/i18n/languages';

/** What the app needs of a crash reporter. None of it may fail. */
export type CrashReporter = {
  initInstabug(): void;
  /** The language of the reporter's own texts, the phone's when none is given. */
  localeConfiguration(language?: LanguageCode): void;
  registerUser(user: { email: string; userName: string }): void;
  logoutUser(): void;
  logJSError(error: OrvelError): void;
};
