import type { Receivable } from '@/features/Sales/records/orders';
import { getBegin } from '@/features/Sales/rules/validity';
import { isActive } from '@/features/Trivo/rules/isActive';
import { isTrivo } from '@/features/Trivo/rules/isTrivo';
import { translate } from '@/i18n/translate';
import type { Instant } from '@/utils/dates/date';
import { isPartnerProduct } from '../product';
import type { Note } from './models';
import { isFixedJourneyPass } from './passes';

/** What stands at the foot of a cell. Only what forbids the use is a warning. */
export function getReceivableInfoMessageVM(
  { receivable }: { receivable: Receivable },
  now: Instant = Date.now(),
): Note[] {
  const { type, isTrivo } = receivable;
  const tooEarly = type === 'PASS' && !isTrivo ? 'purchases.tooEarly.multi' : 'purchases.tooEarly.ticket';
  const notes: Note[] = [];
  if (now < (getBegin(receivable) ?? now)) notes.push({ message: translate(tooEarly), icon: 'WARNING' });
  if (isFixedJourneyPass(receivable))
    notes.push({ message: translate('tickets.fixedJourney.unlimitedTicket') });
  return notes;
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
