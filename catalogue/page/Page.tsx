import type { PageProps } from './Page.web';

/** On a phone the story is alone. */
export const Page = (_: PageProps) => null;

/** The system's own settings say it there. */
export const setTextSize = (_: string) => {};
