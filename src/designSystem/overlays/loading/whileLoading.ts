import { translate } from '@/i18n/translate';
import { loading } from '.';

/** Covers the screen for a worker's steps, however they end: with an answer, a failure, or cancelled. */
export function* whileLoading<Step, Result>(steps: Generator<Step, Result>) {
  loading.show(translate('global.isLoading'));
  try {
    return yield* steps;
  } finally {
    loading.hide();
  }
}
