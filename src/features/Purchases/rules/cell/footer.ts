import type { PurchaseTabID, PurchaseUIState, Receivable } from '@/features/Sales/records/orders';
import { type TextKey, translate } from '@/i18n/translate';
import type { Instant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { unique } from '@/utils/list';
import { activationsLeftFilter } from '../filters';
import { getFirstDay, getLastDay } from './days';
import type { FooterActions, FooterButton } from './models';
import { hasLightweightActivation, isFixedJourneyPass } from './passes';

type Purchase = {
  receivable: Receivable;
  actions: FooterActions;
  purchaseUIState: PurchaseUIState;
  isActive: boolean;
  activeTab: PurchaseTabID;
};

const hasActivationsLeft = activationsLeftFilter();

const button = (title: TextKey, action?: () => void): FooterButton => ({
  title: translate(title),
  buttonType: 'tertiary',
  action,
  disabled: false,
});

/** The days on which the pass was used, for the calendar that the button opens. A cancelled one was given back. */
function activationsButton(pass: Receivable, open?: () => void): FooterButton {
  const used = pass.passTickets.filter(({ status }) => status !== 'CANCELED');
  return {
    ...button('purchases.activations', open),
    isExpiredTrivo: true,
    activationDateArray: used.flatMap((ticket) => getFirstDay(ticket) ?? []).filter(unique),
    beginValidityDate: getFirstDay(pass),
    endValidityDate: getLastDay(pass),
    numberOfActivations: used.length,
  };
}

function activateTitle(pass: Receivable): TextKey {
  if (pass.isTrivo) return 'tickets.activateDayTripLabel';
  return isFixedJourneyPass(pass) ? 'tickets.fixedJourney.activateFixedJournay' : 'tickets.activateTripLabel';
}

function readyButtons({ receivable, actions, isActive, activeTab }: Purchase, now: Instant): FooterButton[] {
  const { type, product } = receivable;
  const rebuy = product?.isSalable ? [button('purchases.rebuy', actions.rebuyPurchase)] : [];
  switch (type) {
    case 'STALLO_TICKET':
      return isActive ? [] : [button('tickets.stalloTicket.rebuyButton', actions.rebuyPurchase)];
    case 'STANDARD_TICKET':
      return isActive ? [] : rebuy;
    case 'PASS': {
      if (activeTab === 'EXPIRED' && hasLightweightActivation(receivable))
        return [activationsButton(receivable, actions.setActivations)];
      if (!isActive) return rebuy;
      const hasBegun = (getFirstDay(receivable) ?? '') <= toDateString(now);
      const activate = button(activateTitle(receivable), actions.activateAJourney);
      return [{ ...activate, disabled: !hasBegun || !hasActivationsLeft(receivable) }];
    }
    default:
      return [];
  }
}

/** What the traveller can do with a product. */
export function getPurchaseFooterVM(purchase: Purchase, now: Instant = Date.now()): FooterButton[] {
  const { purchaseUIState, actions } = purchase;
  switch (purchaseUIState) {
    case 'TICKET_READY':
      return readyButtons(purchase, now);
    case 'TICKET_FAILED':
    case 'PAYMENT_FAILED':
    case 'TICKET_REIMBURSED':
      return [button('purchases.receivable.ticket.contactCustomerService', actions.contactSupport)];
    case 'PAYMENT_PENDING':
      return [
        { ...button('purchases.continuePayment', actions.continuePayment), buttonType: 'secondary' },
        button('global.buttons.cancel', actions.cancelPayment),
      ];
    default:
      return [];
  }
}
