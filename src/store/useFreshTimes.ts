import { useContext, useEffectEvent, useLayoutEffect } from 'react';
import { InSight } from '@/services/accessibility';
import type { Instant } from '@/utils/dates/date';
import { type Freshness, getNextQuestion, type TimeOfNews } from '@/utils/freshness';
import { getAppState, getOnlineSince } from './app/selectors';
import { useAppSelector } from './hooks';

/** A timer can't wait longer than some weeks, and stands still while the phone sleeps. */
const LONGEST_WAIT_MS = 60 * 60_000;

/**
 * Asks anew for the train times of a page as soon as it is in sight and they are more than so many minutes old: when it
 * opens, while it stays, at each return to it or to the app, and when the connection is back. `times` is null while
 * there are none. `ask` has to note its time as `askedAt`, or it is called only once.
 */
export function useFreshTimes(
  times: (Freshness & { timeOfNews: TimeOfNews }) | null,
  maxAge: number,
  ask: () => void,
): void {
  const onlineSince = useAppSelector(getOnlineSince);
  useNextQuestion(times && getNextQuestion(times, { ...times, maxAge, onlineSince, now: Date.now() }), ask);
}

/** The same for a page that knows the time of its next question, or null for none. */
export function useNextQuestion(next: Instant | null, ask: () => void): void {
  const isOpen = useContext(InSight);
  const isInSight = useAppSelector((state) => isOpen && getAppState(state) !== 'background');
  const askAnew = useEffectEvent(ask);

  // Ends also while the screen is frozen under another one.
  useLayoutEffect(() => {
    if (next === null || !isInSight) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      const rest = next - Date.now();
      timer = setTimeout(rest > 0 ? wait : askAnew, Math.min(Math.max(rest, 0), LONGEST_WAIT_MS));
    };
    wait();
    return () => clearTimeout(timer);
  }, [next, isInSight]);
}
