import { emptyReducer } from '@/store/emptyFeature';

export const ticketingReducer = emptyReducer({ isPurchaseActive: false });
