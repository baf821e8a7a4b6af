import { spacing } from '@/designSystem';
import { normalize } from '@/designSystem/typography/normalize';
import type { Journey, Location } from '@/features/RoutePlanner/records';
import { fontScale } from '@/platform/device';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';

/** A row shows one place of a leg: one of its ends, or a stop of its vehicle. */
export type RowProps = { journey: Journey; location: Location };

export const LARGE_TEXT = 1.3;
export const MARKER_WIDTH = 28;
export const MARKER_GAP = spacing['spacing-04'];

/** Times and names share it, so that they stand on one line with their marker. */
export const LINE_HEIGHT = normalize(21);

/** With large letters the time gives up its column and stands above the name, which needs the width. */
export function getRowLayout() {
  const hasTimeColumn = fontMultiplierIsBelowThreshold(LARGE_TEXT);
  const timeWidth = hasTimeColumn ? normalize(52) * fontScale() : 0;
  return {
    hasTimeColumn,
    timeWidth,
    firstLineHeight: LINE_HEIGHT * fontScale(),
    textIndent: timeWidth + MARKER_WIDTH + MARKER_GAP,
  };
}

/** A vehicle may call at the same place twice. */
export const keyOfStop = ({ extId, time }: Location): string => `${extId} ${time}`;
