import type { RootState } from '@/store/rootReducer';

export const isTouchTableTutorialSeen = (state: RootState) => state.tutorial.data.touchtable.isSeen;
