export type StatusBar = {
  /** `light` asks for white signs, for a dark background. */
  set(look: { backgroundColor: string; light: boolean }): void;
};
