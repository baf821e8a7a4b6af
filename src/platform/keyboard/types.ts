/** The keyboard on the screen. */
export type Keyboard = {
  onChange(listener: (isVisible: boolean) => void): () => void;
};
