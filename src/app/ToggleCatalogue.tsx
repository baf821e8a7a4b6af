import type { PropsWithChildren } from 'react';

/** Always the app: the catalogue has an entry of its own, so that nothing of it is shipped. */
export const ToggleCatalogue = ({ children }: PropsWithChildren) => children;
