import { emptyReducer } from '@/store/emptyFeature';

export const locationsReducer = emptyReducer({});
