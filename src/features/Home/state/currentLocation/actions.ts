import { createAction } from '@reduxjs/toolkit';

/** Asks for a fresh position a little later, when the app has had time to come back. */
export const fetchLocationAfterDelay = createAction('ORVEL/FETCH_LOCATION_AFTER_DELAY');
