import { emptyReducer } from '@/store/emptyFeature';

export const tripsReducer = emptyReducer({});
