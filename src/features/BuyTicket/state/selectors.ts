import type { RootState } from '@/store/state';

/** From the start of a purchase until it is completed or cancelled. */
export const isPurchasing = (state: RootState) => state.purchase.isPurchaseActive;
