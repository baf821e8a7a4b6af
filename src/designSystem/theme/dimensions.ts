/** Icon sizes of the place lists and the trip screens. */
export const dimensions = {
  stationSize: 20,
  stopSize: 16,
  boxIntoSize: 17,
  transportIconSize: 12,
  searchItemIconSize: 25,
} as const;
