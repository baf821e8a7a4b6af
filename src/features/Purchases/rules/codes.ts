import { getOrderMaxPendingTime } from '@/config/settings';
import type { Receivable } from '@/features/Sales/records/orders';
import { activeReceivableDateFilter, isPass } from './filters';
import { isPartnerProduct } from './product';

/** "ifTold" is for what lies on a travel card: it has a code only if its order tells one. */
type CodeUse = 'always' | 'ifTold' | 'never';

/** Whether a ticket is shown by a code. A day of the zone subscription is, though it names a card. */
export function getCodeUse(one: Receivable): CodeUse {
  const isOnCard = Boolean(one.travelerCard?.cardNumber);
  if (isPass(one) || (isOnCard && one.type === 'STALLO_TICKET')) return 'never';
  const isDayOfSubscription = one.isTrivo === true && !isPartnerProduct(one);
  return !isOnCard || isDayOfSubscription ? 'always' : 'ifTold';
}

const canBeUsed = (one: Receivable) => one.status === 'READY' && activeReceivableDateFilter(Date.now())(one);

/** Without it, the ticket can't be shown. */
export const lacksCode = (one: Receivable): boolean =>
  !one.base64 && getCodeUse(one) === 'always' && canBeUsed(one);

/** It lacks its code, or may have another by now, or may have one at all. */
export const isCodeAwaited = (one: Receivable): boolean =>
  lacksCode(one) || (one.isCodeDue === true && getCodeUse(one) !== 'never' && canBeUsed(one));

const isOld = ({ issuingDateTime = 0 }: Receivable) =>
  issuingDateTime < Date.now() - getOrderMaxPendingTime() * 1000;

/** The awaited code is there, but its order has not told it. That of a new ticket may still have to be drawn. */
export const isCodeUntold = (one: Receivable): boolean =>
  isCodeAwaited(one) && getCodeUse(one) === 'always' && (one.isCodeDue === true || isOld(one));
