import type { RootState } from '@/store/state';

export const getTutorialReducer = (state: RootState) => state.tutorial;

export const isTouchTableTutorialSeen = (state: RootState) =>
  getTutorialReducer(state).data.touchtable.isSeen;
