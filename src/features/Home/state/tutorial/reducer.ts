import { emptyReducer } from '@/store/emptyFeature';

export const tutorialReducer = emptyReducer({});
