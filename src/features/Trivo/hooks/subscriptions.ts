import { getReceivables } from '@/features/Purchases/state/purchases/selectors';
import { useAppSelector } from '@/store/hooks';
import { coveredDays } from '../rules/cover';
import { getCurrentActiveTrivo } from '../rules/subscriptions';
import { getTrivoVoucherBasket } from '../state/selectors';

/** The days on which the traveller has a zone subscription, or one in the basket. */
export const useVouchersDates = () =>
  coveredDays(useAppSelector(getReceivables), useAppSelector(getTrivoVoucherBasket));

/** Whether there is any such day. */
export const useHasActiveTrivo = (): boolean =>
  useAppSelector((state) => coveredDays(getReceivables(state), getTrivoVoucherBasket(state)).length > 0);

export const useCurrentActiveDate = () =>
  useAppSelector((state) => getCurrentActiveTrivo(getReceivables(state)));
