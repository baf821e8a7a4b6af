import { createAction } from '@reduxjs/toolkit';

export type DeepLink = { id: 'externalDeepLink' | 'internalDeepLink'; type: string; url: string };

export const setDeepLink = createAction<DeepLink>('ORVEL/SET_DEEP_LINK');
export const resetDeepLink = createAction('ORVEL/RESET_DEEP_LINK');
