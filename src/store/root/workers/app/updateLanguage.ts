import { call, select } from 'typed-redux-saga';
import { setI18nConfig } from '@/i18n/translate';
import type { setCurrentLanguage } from '@/store/app/actions';
import { getCurrentLanguage } from '@/store/app/selectors';

export function* updateLanguageSaga({ payload }: ReturnType<typeof setCurrentLanguage>) {
  if (payload) yield* call(setI18nConfig, payload);
}

/** The saved state may bring another language while the app is in use: late, or from another tab. */
export function* followSavedLanguageSaga() {
  yield* call(setI18nConfig, yield* select(getCurrentLanguage));
}
