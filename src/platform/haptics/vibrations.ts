import type { Haptics } from './types';

const IMPACTS = { light: [10], medium: [20], heavy: [40] };
const NOTIFICATIONS = { success: [15, 80, 25], warning: [25, 100, 15], error: [15, 60, 15, 60, 40] };

/** Feedback where there is nothing finer than vibration. The lengths alternate: on, off, on … */
export const hapticsByVibration = (vibrate: (lengths: number[]) => void): Haptics => ({
  impact: (strength) => vibrate(IMPACTS[strength]),
  notification: (kind) => vibrate(NOTIFICATIONS[kind]),
  selection: () => vibrate(IMPACTS.light),
});
