import { emptyWorker } from '@/store/emptyFeature';

export const favoritesSaga = emptyWorker;
