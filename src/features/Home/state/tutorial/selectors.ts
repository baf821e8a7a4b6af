import type { RootState } from '@/store/state';

export const isTouchTableTutorialSeen = (state: RootState) => state.tutorial.data.touchtable.isSeen;
