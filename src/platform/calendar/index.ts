import { createEventInCalendarAsync, requestCalendarPermissionsAsync } from 'expo-calendar/legacy';
import { compareOSVersion } from '@/utils/version';
import { isIos, systemVersion } from '../device';
import { type Calendar, type CalendarOutcome, PERMISSION_NOT_GRANTED } from './types';

const outcomes: Record<string, CalendarOutcome> = { saved: 'SAVED', canceled: 'CANCELED' };

/** Everywhere else the editor runs outside the app, which then sees nothing of the calendar. */
const needsPermission = () => isIos && compareOSVersion(systemVersion, '<', 17);

export const calendar: Calendar = {
  create: async ({ start, end, ...texts }) => {
    if (needsPermission() && !(await requestCalendarPermissionsAsync()).granted) throw PERMISSION_NOT_GRANTED;
    const { action } = await createEventInCalendarAsync({ ...texts, startDate: start, endDate: end });
    return outcomes[action] ?? 'UNKNOWN';
  },
};
