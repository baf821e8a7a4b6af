export type BackButton = {
  /** Takes presses until it is released; the latest listener is asked first, and true keeps the press. */
  onPress(listener: () => boolean): () => void;
  leaveApp(): void;
};
