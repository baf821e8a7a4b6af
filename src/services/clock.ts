import { useEffectEvent, useLayoutEffect, useReducer, useState } from 'react';
import { appState } from '@/platform/appState';
import type { Instant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';

const SECOND = 1000;
const MINUTE = 60_000;

/** Two times with the same answer look alike to whoever goes by that step. */
const steps = {
  second: (time: Instant) => Math.floor(time / SECOND),
  minute: (time: Instant) => Math.floor(time / MINUTE),
  day: toDateString,
};
type Step = keyof typeof steps;

/* All who look at the time share one timer, which runs only while somebody does. */

type Watcher = { step: Step; look: () => void };
const watchers = new Set<Watcher>();
let timer: ReturnType<typeof setTimeout> | undefined;
let stopListening: (() => void) | undefined;

function setTimer() {
  clearTimeout(timer);
  if (watchers.size === 0 || appState.current() === 'background') return;
  const pace = [...watchers].some(({ step }) => step === 'second') ? SECOND : MINUTE;
  timer = setTimeout(lookAll, pace - (Date.now() % pace));
}

function lookAll() {
  for (const { look } of watchers) look();
  setTimer();
}

function watch(watcher: Watcher) {
  watchers.add(watcher);
  // A timer stands still while the phone sleeps, so the return to the app counts too.
  stopListening ??= appState.onChange(lookAll);
  watcher.look();
  setTimer();
  return () => {
    watchers.delete(watcher);
    setTimer();
    if (watchers.size > 0) return;
    stopListening?.();
    stopListening = undefined;
  };
}

/** The time, by the second, the minute or the day: whoever asks is drawn again when the next one begins. */
export function useTime(step: Step): Instant {
  const [time, setTime] = useState(Date.now);
  const look = useEffectEvent(() => {
    const now = Date.now();
    if (steps[step](now) !== steps[step](time)) setTime(now);
  });
  // Ends also while the screen is frozen under another one.
  useLayoutEffect(() => watch({ step, look }), [step]);
  return time;
}

/** What the time makes of something: whoever asks is drawn again only in the minute in which that changes. */
export function useByTheClock<Value>(read: () => Value): Value {
  const value = read();
  const [, drawAgain] = useReducer((drawings: number) => drawings + 1, 0);
  const look = useEffectEvent(() => {
    if (read() !== value) drawAgain();
  });
  useLayoutEffect(() => watch({ step: 'minute', look }), []);
  return value;
}

/** As "YYYY-MM-DD". */
export const useToday = (): string => toDateString(useTime('day'));
