import { emptyReducer } from '@/store/emptyFeature';

export const stationsReducer = emptyReducer({});
