import type { Theme } from '@/designSystem/theme/types';
import type { Location } from '@/features/RoutePlanner/records';
import { isPast } from '@/features/RoutePlanner/rules/punctuality';

/** What is passed is grey, even when it was cancelled; it stays struck through all the same. */
export function getPlaceLook(place: Location, usualColor: string, { colors }: Theme, isCancelled = false) {
  const colorAhead = isCancelled ? colors.cancelled_stop_color_01 : usualColor;
  return {
    color: isPast(place) ? colors.past_stop_color_01 : colorAhead,
    textDecorationLine: isCancelled ? 'line-through' : 'none',
  } as const;
}
