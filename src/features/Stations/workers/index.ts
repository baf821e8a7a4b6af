import { emptyWorker } from '@/store/emptyFeature';

export const stationSaga = emptyWorker;
