import { useState } from 'react';
import { getSelectedTecProps } from '@/features/Purchases/state/purchases/voucherSelectors';
import type { TrivoOffer } from '@/features/Sales/records/vouchers';
import { useToday } from '@/services/clock';
import { useAppStore } from '@/store/hooks';
import { isIn, isOfSubscription, usableDays } from '../rules/cover';
import { useVouchersDates } from './subscriptions';

/** The day on which an offer is to begin, at first the earliest. It outlasts the search for stops, but not midnight. */
export function useTravelDay(offer: TrivoOffer) {
  const { getState } = useAppStore();
  const today = useToday();
  const days = usableDays(offer, useVouchersDates());
  const [chosenDay, setDay] = useState(() => getSelectedTecProps(getState())?.selectedDate);
  return {
    /** Those to choose from. */
    days,
    day: chosenDay && isIn(days, chosenDay) ? chosenDay : (days[0]?.[0] ?? today),
    setDay,
    /** Without a subscription there may be no day for a partner's product. */
    hasCover: isOfSubscription({ offer }) || days.length > 0,
  };
}
