import { put, type SagaGenerator, select, spawn } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { refusalIn } from '@/features/Sales/api/activationApi';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { Receivable } from '@/features/Sales/records/orders';
import { activateTripReducer, nameJourney, passChangeFor } from '../rules/activation';
import type { Outcome } from '../rules/passChanges';
import { withAnswer } from '../rules/receivables';
import * as actions from '../state/purchases/actions';
import { getReceivables, getReceivablesById } from '../state/purchases/selectors';
import { confirmRides } from './confirmRides';
import { makePassChange } from './makePassChange';
import { getTextIfUnanswered, showActivatedToast } from './passChangeOutcome';

const type = ErrorTypes.SALES_ACTIVATE_TRIP;

function* store(passes: Receivable[]): SagaGenerator<void> {
  const receivables = withAnswer(yield* select(getReceivables), passes);
  yield* put(actions.setReceivables({ receivables }));
}

/** One at a time, for the form and for the panel alike. */
export function* activateTripSaga({ payload }: ReturnType<typeof actions.activateTrip>) {
  const { pass, tripsOnPass, departureLocation, destinationLocation, departureDate } = payload;
  const journey = nameJourney(payload);
  let refusal: string | undefined;
  function* showSuccess(outcome: Outcome, lateRide?: string): SagaGenerator<void> {
    if (outcome !== 'notYet') payload.onSuccess?.([(yield* select(getReceivablesById))[pass.id] ?? pass]);
    if (outcome === 'made') yield* spawn(showActivatedToast, lateRide);
  }

  yield* put(actions.activateTripPending());
  try {
    const outcome = yield* whileLoading(
      makePassChange(passChangeFor(payload), {
        type,
        seen: pass,
        store,
        showLateSuccess: (riders) => showSuccess('made', [riders, journey].filter(Boolean).join(', ')),
        journey,
        confirm: () => confirmRides(payload),
        send: async (_, { language, jwt }, user) => {
          const [from, to] = [departureLocation?.id, destinationLocation?.id];
          const variables = activateTripReducer(user, tripsOnPass, pass, from, to, departureDate, language);
          const result = await salesApi.receivables.activateTrip({ variables, jwt });
          refusal = refusalIn(language, result.errors);
          return result;
        },
      }),
    );
    yield* put(actions.activateTripSuccess());
    yield* showSuccess(outcome);
  } catch (failure) {
    const error = toOrvelError(failure, type);
    yield* put(actions.activateTripFailure({ error }));
    payload.onError?.(getTextIfUnanswered(error) ?? refusal);
  }
}
