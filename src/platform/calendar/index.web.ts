import { toCalendarFile } from './calendarFile';
import type { Calendar } from './types';

export const calendar: Calendar = {
  create: async (event) => {
    const link = document.createElement('a');
    link.href = `data:text/calendar;charset=utf-8,${encodeURIComponent(toCalendarFile(event))}`;
    link.download = `${event.title.replace(/[^\p{L}\p{N}]+/gu, '-')}.ics`;
    link.click();
    return 'UNKNOWN';
  },
};
