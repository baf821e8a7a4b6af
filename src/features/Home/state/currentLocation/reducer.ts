import { emptyReducer } from '@/store/emptyFeature';

export const currentLocationReducer = emptyReducer({});
