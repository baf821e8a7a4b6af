import { emptyWorker } from '@/store/emptyFeature';

export const profileSaga = emptyWorker;
export const communicationSaga = emptyWorker;
