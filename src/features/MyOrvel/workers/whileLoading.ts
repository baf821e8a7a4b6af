import type { SagaGenerator } from 'typed-redux-saga';
import { loading } from '@/designSystem/overlays/loading';
import { translate } from '@/i18n/translate';

/** Covers the screen for as long as the work runs, however it ends. */
export function* whileLoading<Answer>(work: SagaGenerator<Answer>) {
  loading.show(translate('global.isLoading'));
  try {
    return yield* work;
  } finally {
    loading.hide();
  }
}
