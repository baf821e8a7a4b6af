import { emptyWorker } from '@/store/emptyFeature';

export const voucherSaga = emptyWorker;
