import { emptyWorker } from '@/store/emptyFeature';

export const tripsSaga = emptyWorker;
export const routePlannerSaga = emptyWorker;
