import { useState } from 'react';
import { getOfferInUse } from '@/features/Purchases/state/purchases/voucherSelectors';
import { useAppSelector } from '@/store/hooks';

/**
 * The offer whose panel is open. It stays at hand while the panel is on its way out, and `opening` tells one time
 * from the next, at which everything begins anew.
 */
export function useOfferInUse() {
  const inUse = useAppSelector(getOfferInUse);
  const [last, setLast] = useState({ inUse, shown: inUse, opening: 0 });
  if (inUse !== last.inUse) {
    const opening = last.inUse ? last.opening : last.opening + 1;
    setLast({ inUse, shown: inUse ?? last.shown, opening });
  }
  return { shown: last.shown, opening: last.opening, isOpen: inUse !== undefined };
}
