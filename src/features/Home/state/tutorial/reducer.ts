import { createReducer } from '@reduxjs/toolkit';
import { type Kept, whole } from '@/store/kept';
import { hasMembers, isFlag } from '@/utils/checks';
import { resetTutorial, type Tutorial, toggleTutorialStatus } from './actions';

export type TutorialState = { data: Record<Tutorial, { isSeen: boolean }> };

const initialState: TutorialState = { data: { touchtable: { isSeen: false } } };

export const keptOfTutorial: Kept<TutorialState> = {
  data: whole(hasMembers<TutorialState['data']>({ touchtable: hasMembers({ isSeen: isFlag }) })),
};

/** What the traveller has been shown once, and need not be shown again. */
export const tutorialReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(toggleTutorialStatus, (state, { payload: { type, isSeen } }) => {
      state.data[type] = { isSeen };
    })
    .addCase(resetTutorial, () => initialState),
);
