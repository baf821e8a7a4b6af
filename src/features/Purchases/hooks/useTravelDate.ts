import { useState } from 'react';
import { useToday } from '@/services/clock';
import type { Instant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';

/** When to travel. It may be chosen before midnight and used after it, when yesterday is too late. */
export function useTravelDate(first: Instant) {
  const [date, setDate] = useState(first);
  if (useToday() > toDateString(date)) setDate(Date.now());
  return [date, setDate] as const;
}
