import { emptyReducer } from '@/store/emptyFeature';

export const voucherReducer = emptyReducer({});
