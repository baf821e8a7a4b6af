/** The picture that the system shows while the app starts. */
export type Splash = {
  keep(): void;
  hide(): void;
};
