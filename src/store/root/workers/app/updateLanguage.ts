import { call, select } from 'typed-redux-saga';
import { alert } from '@/designSystem/overlays/alert';
import { setI18nConfig, translate } from '@/i18n/translate';
import type { setCurrentLanguage } from '@/store/app/actions';
import { getCurrentLanguage } from '@/store/app/selectors';

export function* updateLanguageSaga({ payload }: ReturnType<typeof setCurrentLanguage>) {
  if (!payload || (yield* call(setI18nConfig, payload))) return;
  alert(translate('global.errors.connectionUnavailable'), translate('settings.languageWaits'));
}

/**
 * The saved state may bring another language while the app is in use: late, or from another tab. And texts
 * that did not arrive may do so once the connection is back.
 */
export function* followSavedLanguageSaga() {
  yield* call(setI18nConfig, yield* select(getCurrentLanguage));
}
