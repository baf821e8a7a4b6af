import type { Receivable } from '@/features/Sales/records/orders';
import { type TextKey, translate } from '@/i18n/translate';
import { type Instant, readDate } from '@/utils/dates/date';
import { showDay } from './days';

const line = (label: TextKey, value: string | undefined) => (value ? [`${translate(label)} ${value}`] : []);

/** By the phone's clock, or by one that is so many minutes ahead of UTC. */
function showTime(instant: Instant | undefined, offset?: number) {
  if (instant === undefined) return undefined;
  if (offset === undefined) return readDate(instant).format('DD/MM/YYYY HH:mm:ss');
  const [day, time] = new Date(instant + offset * 60_000).toISOString().split(/[T.]/);
  return `${showDay(day)} ${time}`;
}

/** What an inspector may ask for. The time is the one that the service's own papers name. */
export const getPurchaseReferenceTextInfo = (receivable: Receivable): string[] => [
  ...line('purchases.boughtOn', showTime(receivable.issuingDateTime, receivable.issuingOffset)),
  ...line('purchases.controlCodeLabel', receivable.controlNumber),
  ...line('purchases.productCodeLabel', receivable.product?.id),
  ...line('purchases.ticketCodeLabel', receivable.ticketNumber),
];

/** Beside the enlarged QR code runs the phone's clock, so this goes by it too. */
export const getPurchaseReferenceForQRImage = ({ issuingDateTime }: Receivable): string | undefined =>
  line('purchases.boughtOn', showTime(issuingDateTime))[0];
