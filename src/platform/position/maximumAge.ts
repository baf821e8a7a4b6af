/** A fix that the device already has is good enough for this many milliseconds: a new one takes seconds. */
export const maximumAge = 20_000;
