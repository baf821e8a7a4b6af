import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/store/state';
import { getNumberOfActivePurchasesForNotificationDot } from '../../rules/badge';

const getReceivables = (state: RootState) => state.purchases.receivables;

export const getNumberForPurchasesDot = createSelector(getReceivables, (receivables) =>
  getNumberOfActivePurchasesForNotificationDot(receivables),
);
