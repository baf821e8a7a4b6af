import { isActive } from '@/features/Trivo/rules/isActive';
import { isTrivo } from '@/features/Trivo/rules/isTrivo';
import { translate } from '@/i18n/translate';
import type { Instant } from '@/utils/dates/date';
import type { Receivable } from '../../records';
import { isPartnerProduct } from '../product';
import type { Note } from './models';
import { isFixedJourneyPass } from './passes';

/** The warnings at the foot of a cell. */
export function getReceivableInfoMessageVM(
  { receivable }: { receivable: Receivable },
  now: Instant = Date.now(),
): Note[] {
  const { type, isTrivo, beginValidityDateTime: begin = now } = receivable;
  const isPass = type === 'PASS' && !isTrivo;
  const messages = [
    now < begin && translate(isPass ? 'purchases.tooEarly.multi' : 'purchases.tooEarly.ticket'),
    isFixedJourneyPass(receivable) && translate('tickets.fixedJourney.unlimitedTicket'),
  ];
  return messages.flatMap((message) => (message ? { message, icon: 'WARNING' } : []));
}

/** The note on a zone subscription, once it can be used. */
export const getTrivoInfoMessageVM = (
  { receivable }: { receivable: Receivable },
  now: Instant = Date.now(),
): Note[] =>
  receivable.type === 'PASS' &&
  isTrivo(receivable.trivoProduct?.id) &&
  isActive(receivable, now) &&
  !isPartnerProduct(receivable)
    ? [{ message: translate('voucher.claimVoucher.useVoucher.trivoTicketFooterMessage') }]
    : [];
