import { useMemo } from 'react';
import { getReceivables } from '@/features/Purchases/state/purchases/selectors';
import { useAppSelector } from '@/store/hooks';
import { isActive } from '../rules/isActive';
import { isTrivo } from '../rules/isTrivo';
import { getActiveTrivosDates, getCurrentActiveTrivo } from '../rules/subscriptions';

/** Whether the traveller holds a zone subscription. */
export const useHasActiveTrivo = (): boolean =>
  useAppSelector((state) =>
    getReceivables(state).some(
      (receivable) => receivable.isTrivo && isTrivo(receivable.trivoProduct?.id) && isActive(receivable),
    ),
  );

/** The days that the traveller's subscriptions cover, the partners' among them. */
export function useVouchersDates() {
  const receivables = useAppSelector(getReceivables);
  return useMemo(() => getActiveTrivosDates(receivables), [receivables]);
}

export const useCurrentActiveDate = () =>
  useAppSelector((state) => getCurrentActiveTrivo(getReceivables(state)));
