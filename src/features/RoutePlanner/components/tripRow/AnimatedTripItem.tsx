import type { PropsWithChildren } from 'react';
import { FadeInView } from '@/designSystem/status/FadeInView';

const delayPerRowMs = 50;

/** Fades a row in a little later than the row above it. */
export const AnimatedTripItem = ({ index = 0, children }: PropsWithChildren<{ index?: number }>) => (
  <FadeInView delay={index * delayPerRowMs}>{children}</FadeInView>
);
