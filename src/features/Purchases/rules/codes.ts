import { getOrderMaxPendingTime } from '@/config/settings';
import type { Receivable } from '@/features/Sales/records/orders';
import { activeReceivableDateFilter, isPass } from './filters';
import { isPartnerProduct } from './product';

/* What there is to ask of one ticket's code. Each question goes by those before it. */

/** "ifTold" is for what lies on a travel card: it has a code only if its order tells one. */
type CodeUse = 'always' | 'ifTold' | 'never';

/** Whether a ticket is shown by a code. A day of the zone subscription is, though it names a card. */
export function getCodeUse(one: Receivable): CodeUse {
  const isOnCard = Boolean(one.travelerCard?.cardNumber);
  if (isPass(one) || (isOnCard && one.type === 'STALLO_TICKET')) return 'never';
  const isDayOfSubscription = one.isTrivo === true && !isPartnerProduct(one);
  return !isOnCard || isDayOfSubscription ? 'always' : 'ifTold';
}

export const canBeUsed = (one: Receivable) =>
  one.status === 'READY' && activeReceivableDateFilter(Date.now())(one);

/** Without it, the ticket can't be shown. */
export const lacksCode = (one: Receivable): boolean =>
  !one.base64 && getCodeUse(one) === 'always' && canBeUsed(one);

/** It lacks its code, or may have another by now. On a travel card, it may have one at all. */
export const isCodeAwaited = (one: Receivable): boolean =>
  lacksCode(one) || (one.isCodeDue === true && getCodeUse(one) !== 'never' && canBeUsed(one));

const isOld = ({ issuingDateTime = 0 }: Receivable) =>
  issuingDateTime < Date.now() - getOrderMaxPendingTime() * 1000;

/** Its order has not told of it yet, or should have told the code long ago: the list of all tickets may know that. */
export const isCodeUntold = (one: Receivable): boolean =>
  isCodeAwaited(one) && getCodeUse(one) === 'always' && (one.isCodeDue === true || isOld(one));
