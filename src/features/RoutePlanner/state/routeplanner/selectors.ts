import type { RootState } from '@/store/state';

export const getRPParams = (state: RootState) => state.routeplanner.params;
export const getRPOptions = (state: RootState) => state.routeplanner.options;
export const isAutoDefineRPOptions = (state: RootState) => state.routeplanner.autoDefineOptions;
export const getAdjustedTime = (state: RootState) => state.routeplanner.adjustedTime;
export const isReadingLink = (state: RootState) => state.routeplanner.isReadingLink;
export const getDeparture = (state: RootState) => getRPParams(state).departure;
export const getDestination = (state: RootState) => getRPParams(state).destination;
