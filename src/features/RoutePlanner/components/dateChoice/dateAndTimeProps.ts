import type { Instant } from '@/utils/dates/date';

export type DateAndTimeProps = { date: Instant; locale: string; onChange: (date: Instant) => void };
