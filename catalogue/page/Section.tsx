/*
 * Puts a title as a second-level heading above whatever children it is given.
 */
import type { PropsWithChildren } from 'react';

export const Section = ({ title, children }: PropsWithChildren<{ title: string }>) => (
  <section>
    <h2>{title}</h2>
    {children}
  </section>
);
