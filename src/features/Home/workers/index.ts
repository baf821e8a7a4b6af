import { emptyWorker } from '@/store/emptyFeature';

export const currentLocationSaga = emptyWorker;
export const searchSaga = emptyWorker;
