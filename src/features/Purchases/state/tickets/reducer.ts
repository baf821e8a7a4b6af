import { emptyReducer } from '@/store/emptyFeature';

export const ticketsReducer = emptyReducer({});
