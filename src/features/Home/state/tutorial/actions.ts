import { createAction } from '@reduxjs/toolkit';

export type Tutorial = 'touchtable';

export const toggleTutorialStatus = createAction(
  'ORVEL/TOGGLE_TUTORIAL',
  (type: Tutorial, isSeen: boolean) => ({
    payload: { type, isSeen },
  }),
);

export const resetTutorial = createAction('ORVEL/RESET_TUTORIAL');
