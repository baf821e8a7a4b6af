/** A number as people write it, as a link that the phone dials. */
export const dialLink = (scheme: 'tel' | 'telprompt', number: string): string =>
  `${scheme}:${number.replace(/[^\d+]/g, '')}`;
