import type { ComponentType } from 'react';

/** Keeps the traveller from touching anything while the app works. */
export type Loadings = {
  loading: {
    show(text?: string): void;
    /** It goes when everybody who showed it has hidden it. */
    hide(): void;
  };
  /** Draws it; mounted once, inside the theme and over the screens. */
  LoadingHost: ComponentType;
};
