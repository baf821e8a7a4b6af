import type { TicketOnCard } from '@/designSystem/legacyCards/LegacyTicketCard';
import { translate } from '@/i18n/translate';

/* What the sample e-ticket shows: the outcome of a payment, and the ticket that was paid. */

const happyFace = require('@/assets/icons/happy-face.png');

export const mockedTicketStatus = {
  success: {
    resultImage: happyFace,
    title: translate('tickets.payment.title'),
    description: translate('tickets.payment.description'),
    gotoPurchase: translate('tickets.gotoPurchase'),
  },
  pending: {
    resultImage: happyFace,
    title: translate('tickets.payment.pendingTitle'),
    description: translate('tickets.payment.pendingDescription'),
    gotoPurchase: translate('tickets.gotoPurchase'),
  },
  failure: {
    resultImage: require('@/assets/icons/sad-face.png'),
    title: translate('tickets.payment.failureTitle'),
    description: translate('tickets.payment.failureDescription'),
    tryAgain: translate('tickets.tryAgain'),
  },
};

const ticket: TicketOnCard = {
  product: { name: 'Standard Ticket', class: 2 },
  from: { name: 'Quelmar' },
  to: { name: 'Zevrany' },
  date: '10/11/2018',
  isReturn: false,
  upgradeOptions: false,
  qrCode: require('@/assets/images/expired-ticket-light.png'),
  controlCode: 'V7K2M9Q4T1X8B3N6R',
  productCode: '000',
  ticketNumber: '204817365092741',
};

const purchaseWith = (status: string) => ({ time: '14:07:32', purchase: { status } });

const past = { ticket: { ...ticket, hidePurchaseInformationLink: true }, isPast: true };

export const mockedTicketData = {
  success: { ticket, purchase: purchaseWith('READY') },
  pending: { ...past, purchase: purchaseWith('PENDING') },
  failure: { ...past, purchase: purchaseWith('FAILURE') },
};
