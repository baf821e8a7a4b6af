import { emptyReducer } from '@/store/emptyFeature';

export const paymentsReducer = emptyReducer({});
