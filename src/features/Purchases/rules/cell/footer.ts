import type { PurchaseTabID, PurchaseUIState, Receivable } from '@/features/Sales/records/orders';
import { getFirstDay, getLastDay, isOpenForRides } from '@/features/Sales/rules/validity';
import { type TextKey, translate } from '@/i18n/translate';
import type { Instant } from '@/utils/dates/date';
import { unique } from '@/utils/list';
import { activationsLeftFilter, isUsed } from '../filters';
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

/** The days on which the pass was used, for the calendar that the button opens. Some were given back. */
function activationsButton(pass: Receivable, open?: () => void): FooterButton {
  const used = pass.passTickets.filter(isUsed);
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
    case 'PASS': {
      if (activeTab === 'EXPIRED' && hasLightweightActivation(receivable))
        return [activationsButton(receivable, actions.setActivations)];
      if (!isActive) return rebuy;
      const activate = button(activateTitle(receivable), actions.activateAJourney);
      return [{ ...activate, disabled: !isOpenForRides(now)(receivable) || !hasActivationsLeft(receivable) }];
    }
    case 'PASS_TICKET':
      return [];
    default:
      return isActive ? [] : rebuy;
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
