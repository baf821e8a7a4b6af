/** Icon sizes of the place lists and the trip screens. */
export const dimensions = {
  stationSize: 20,
  stopSize: 16,
  boxIntoSize: 17,
  transportIconSize: 12,
  searchItemIconSize: 25,
} as const;

/** How far a search screen keeps clear of Android's keyboard. */
export const SAFEAREA_HEIGHT = 15;

/** The room below a form for the button that floats over it. */
export const FLOATING_BUTTON_HEIGHT = 100;
