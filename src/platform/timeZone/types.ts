export type TimeZone = {
  /** A phone's script engine keeps the zone in which it began. A browser's clock follows its system's by itself. */
  isFixed: boolean;
  /** Whether the phone's clock shows another time than the app's. Ask once at the start: it then learns the app's. */
  hasOtherClock(): boolean;
  /** Starts the app anew, as after its end: only what is saved is left. */
  startAppAnew(): Promise<void>;
};
