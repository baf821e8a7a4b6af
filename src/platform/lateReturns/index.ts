import type { LateReturns } from './types';

export const lateReturns: LateReturns = { awaitFor: () => {}, idFor: () => undefined };
