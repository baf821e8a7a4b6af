import { useEffect, useRef } from 'react';
import type { Activation, Receivable } from '@/features/Sales/records/orders';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { toDateString, toDateStringForShare } from '@/utils/dates/format';
import { isSame } from '@/utils/value';
import { passChangeFor } from '../rules/activation';
import { isTicketFor } from '../rules/passChanges';
import { withPassTickets } from '../rules/watching';
import { activateTrip } from '../state/purchases/actions';
import { getReceivablesById } from '../state/purchases/selectors';
import { activateUsageAgreement } from '../state/purchases/voucherActions';

/** The pass as it stands now: whoever was handed it may hold one from before the last ride. */
export const useCurrentPass = (pass: Receivable): Receivable =>
  useAppSelector((state) => getReceivablesById(state)[pass.id]) ?? pass;

type Outcomes = { onSuccess: (ticketId?: string) => void; onError: (message?: string) => void };

/**
 * Asks for the activation that is chosen, whose outcome the traveller also feels. It may turn out to have worked after
 * a failure.
 */
export function useActivation(chosen: Activation, { onSuccess, onError }: Outcomes) {
  const dispatch = useAppDispatch();
  const latest = useRef<Activation>(undefined);
  useEffect(() => {
    latest.current = chosen;
    return () => {
      latest.current = undefined;
    };
  }, [chosen]);
  return () => {
    const { pass, tripsOnPass, departureDate } = chosen;
    const change = passChangeFor(chosen);
    let hasFailed = false;
    /** Whoever has left the form since, or is filling it in for another ride, is not led away. */
    const isAwaited = () => latest.current && (!hasFailed || isSame(passChangeFor(latest.current), change));
    const outcomes = {
      onSuccess: (activated: Receivable[]) => {
        triggerHaptic(HapticEvents.SALES_ACTIVATE_TICKET_ON_PASS_SUCCESS);
        const known = withPassTickets(pass).map(({ id }) => id);
        const added = activated.flatMap(withPassTickets).filter(({ id }) => !known.includes(id));
        // An earlier ride may have turned up meanwhile.
        const ticket = added.find(isTicketFor(change.rides)) ?? added[0];
        if (isAwaited()) onSuccess(ticket?.id);
      },
      onError: (message?: string) => {
        triggerHaptic(HapticEvents.SALES_ACTIVATE_TICKET_ON_PASS_FAILURE);
        hasFailed = true;
        if (latest.current) onError(message);
      },
    };
    dispatch(
      pass.isTrivo
        ? activateUsageAgreement({
            id: pass.id,
            travelDate: toDateString(departureDate),
            pass,
            ...outcomes,
          })
        : activateTrip({ ...chosen, ...outcomes }),
    );
    eventTracking(Events.PassActivation, {
      product: pass.productId,
      amountOfPassengers: tripsOnPass.length,
      date: toDateStringForShare(departureDate),
      class: pass.travelClass,
    });
  };
}
