/** `start` and `end` are ISO 8601 texts in UTC. */
export type CalendarEvent = { title: string; start: string; end: string; location: string; notes: string };

/** "UNKNOWN": the calendar has taken over and does not tell what became of the event. */
export type CalendarOutcome = 'SAVED' | 'CANCELED' | 'UNKNOWN';

/** What `create` rejects with when the app may not use the calendar. */
export const PERMISSION_NOT_GRANTED = 'permissionNotGranted';

export type Calendar = {
  /** Shows the event in the traveller's calendar, to be changed and saved there. */
  create(event: CalendarEvent): Promise<CalendarOutcome>;
};
