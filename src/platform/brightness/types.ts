export type Brightness = {
  /**
   * As bright as the screen can be, for as long as the traveller looks at the app. Ends with what it gives back,
   * and then the screen is as before.
   */
  keepFull(): () => void;
};
