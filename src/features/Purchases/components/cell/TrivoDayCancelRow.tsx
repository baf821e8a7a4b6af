import dayjs from 'dayjs';
import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import type { Receivable } from '@/features/Sales/records/orders';
import { getBegin } from '@/features/Sales/rules/validity';
import { translate } from '@/i18n/translate';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { daysFrom, type Instant, readDate } from '@/utils/dates/date';
import { toDateStringForShare } from '@/utils/dates/format';
import { cancelDayTrip } from '../../state/purchases/voucherActions';
import { getLastActivationReceivable } from '../../state/purchases/voucherSelectors';
import { CancelTripCountdown, CancelTripLine } from './CancelTrip';

const WINDOW = 5 * 60_000;

const isRecent = (activatedAt: Instant) => Math.abs(Date.now() - activatedAt) <= WINDOW;

/** Gives a day of the zone subscription back: today's for five minutes or until midnight, a later one until the evening before. */
export function TrivoDayCancelRow({ receivable }: { receivable: Receivable }) {
  const { id, orderId, status, isTrivo } = receivable;
  const beginsAt = getBegin(receivable);
  const dispatch = useAppDispatch();
  const activatedAt = useAppSelector(getLastActivationReceivable)[id] ?? 0;
  if (!isTrivo || status !== 'READY' || !beginsAt) return null;

  const cancel = async () => {
    const texts = 'voucher.claimVoucher.useVoucher.cancelTripAlert';
    const answer = await AlertPromise(
      translate(`${texts}.title`),
      translate(`${texts}.description`),
      [
        { text: translate('global.buttons.cancel'), style: 'cancel', value: 'cancel' },
        { text: translate('global.buttons.confirm'), value: 'confirm' },
      ],
      { cancelable: false },
    );
    if (answer === 'confirm') dispatch(cancelDayTrip({ usageRightId: id, usageAgrementId: orderId }));
  };

  const begin = readDate(beginsAt);
  const daysAhead = daysFrom(dayjs(), begin);
  if (daysAhead > 0) {
    const day = toDateStringForShare(begin.subtract(1, 'day'));
    const time = translate('voucher.claimVoucher.useVoucher.cancelTripUntil', { day });
    return <CancelTripLine time={time} isTimeBelow onPress={cancel} />;
  }
  // What was activated for the next day can't be given back once that has begun.
  if (daysAhead < 0 || !isRecent(activatedAt) || !begin.isSame(activatedAt, 'day')) return null;
  const midnight = begin.endOf('day').valueOf();
  return <CancelTripCountdown targetDate={Math.min(activatedAt + WINDOW, midnight)} onPress={cancel} />;
}
