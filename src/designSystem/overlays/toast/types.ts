import type { ComponentType } from 'react';

export type ToastOptions = {
  backgroundColor?: string;
  marginHorizontal?: number;
  fontSize?: number;
  /** Milliseconds. */
  duration?: number;
};

/** A short message that goes by itself. A new one takes the place of the one before. */
export type Toasts = {
  toast: {
    show(text: string, options?: ToastOptions): void;
    hide(): void;
  };
  /** Draws it; mounted once, inside the theme and over the screens. */
  ToastHost: ComponentType;
};
