import { emptyWorker } from '@/store/emptyFeature';

export const purchasesSaga = emptyWorker;
export const ticketsSaga = emptyWorker;
