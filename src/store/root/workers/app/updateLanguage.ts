import { call } from 'typed-redux-saga';
import { setI18nConfig } from '@/i18n/translate';
import type { setCurrentLanguage } from '@/store/app/actions';

export function* updateLanguageSaga({ payload }: ReturnType<typeof setCurrentLanguage>) {
  if (payload) yield* call(setI18nConfig, payload);
}
