import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';

export type ScreenReader = {
  isRunning(): Promise<boolean>;
  onChange(listener: (isRunning: boolean) => void): () => void;
  /** Moves its focus to the element behind the reference, if there is one. */
  focus(element: RefObject<HostInstance | null>): void;
  /** An iPhone breaks off what it is saying, unless the text is queued. */
  announce(text: string, options?: { queue?: true }): void;
};
