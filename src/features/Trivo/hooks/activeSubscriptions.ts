import { useMemo } from 'react';
import { getReceivables } from '@/features/Purchases/state/purchases/selectors';
import { useTime } from '@/services/clock';
import { useAppSelector } from '@/store/hooks';
import { isActive } from '../rules/isActive';
import { isTrivo } from '../rules/isTrivo';
import { getActiveTrivosDates, getCurrentActiveTrivo } from '../rules/subscriptions';

/** Whether the traveller has a zone subscription, with which a voucher's other products can be bought. */
export const useHasActiveTrivo = (): boolean =>
  useAppSelector((state) =>
    getReceivables(state).some((one) => one.isTrivo && isTrivo(one.trivoProduct?.id) && isActive(one)),
  );

/** The first and last days of all that the traveller holds, a partner's products among them. */
export function useVouchersDates() {
  const receivables = useAppSelector(getReceivables);
  const today = useTime('day');
  return useMemo(() => getActiveTrivosDates(receivables, today), [receivables, today]);
}

export const useCurrentActiveDate = () =>
  useAppSelector((state) => getCurrentActiveTrivo(getReceivables(state)));
