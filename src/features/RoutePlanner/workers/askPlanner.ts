import { select } from 'typed-redux-saga';
import { getRouteplannerTimeoutDelay } from '@/config/settings';
import type { ErrorType } from '@/errors/codes';
import { NevoNetworkErrorHandler } from '@/errors/handlers';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import type { LanguageCode } from '@/i18n/languages';
import { getCurrentLanguage } from '@/store/app/selectors';
import { inTime } from '@/store/inTime';
import type { JourneyPlannerResult, Traveller } from '../api/request';
import { tookTooLongText } from '../rules/searchFailure';

/** What the planner answers in time. Anything else is thrown as an error of the given type, with its text. */
export function* askPlanner<Data>(
  type: ErrorType,
  ask: (language: LanguageCode, user: Traveller) => Promise<JourneyPlannerResult<Data>>,
) {
  const language = yield* select(getCurrentLanguage);
  const user = yield* select(getUser);
  const result = yield* inTime(() => ask(language, user), {
    type,
    timeoutMs: getRouteplannerTimeoutDelay(),
    messageKey: tookTooLongText,
  });
  return result.error ? NevoNetworkErrorHandler(type, result.error) : result.data;
}
