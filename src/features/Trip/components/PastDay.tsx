import { SectionHeaderDay } from '@/features/RoutePlanner/components/SectionHeaderDay';
import { getPastDayText } from '@/features/RoutePlanner/rules/days';
import { useTime } from '@/services/clock';
import type { Instant } from '@/utils/dates/date';

/** Names the day of what has left on an earlier one: by its times alone it would pass for today's. */
export function PastDay({ start }: { start: Instant | null | undefined }) {
  const text = getPastDayText(start ?? null, useTime('day'));
  return text && <SectionHeaderDay text={text} />;
}
