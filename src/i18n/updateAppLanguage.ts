import { call } from 'typed-redux-saga';
import type { setCurrentLanguage } from '@/store/app/actions';
import { setI18nConfig } from './translate';

export function* updateAppLanguage({ payload }: ReturnType<typeof setCurrentLanguage>) {
  if (payload) yield* call(setI18nConfig, payload);
}
