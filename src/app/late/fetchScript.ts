import { keepTrying } from '@/platform/network/keepTrying';
import { observable } from '@/platform/observable';
import { once } from '@/utils/once';

export type LateScript = typeof import('./script');

/** The late script, once it is there. */
export const lateScript = observable<LateScript | undefined>(undefined);

/** Asks for the late script until it comes. */
export const fetchLateScript = once(async (): Promise<LateScript> => {
  const script = await keepTrying('The late script', () => import('./script'));
  lateScript.set(script);
  return script;
});
