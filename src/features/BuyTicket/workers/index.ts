import { emptyWorker } from '@/store/emptyFeature';

export const ticketingProductsSaga = emptyWorker;
