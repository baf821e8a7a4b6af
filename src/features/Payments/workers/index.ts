import { emptyWorker } from '@/store/emptyFeature';

export const paymentsSaga = emptyWorker;
