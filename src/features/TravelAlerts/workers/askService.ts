import { getTravelAlertsTimeoutDelay } from '@/config/settings';
import type { ErrorType } from '@/errors/codes';
import { inTime } from '@/store/inTime';

/** What the subscriptions service answers in time. */
export const askService = <Answer>(type: ErrorType, request: () => Promise<Answer>) =>
  inTime(request, {
    type,
    timeoutMs: getTravelAlertsTimeoutDelay(),
    message: 'Timeout error',
    skipLogging: false,
  });
