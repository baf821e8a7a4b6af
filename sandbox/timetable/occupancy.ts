import { isWeekend } from '../clock';
import type { Kind } from './line';
import type { Run, RunStop } from './runs';

const rushHours = [7, 8, 16, 17];

// Local trains, buses, trams and the metro do not count their passengers.
const levels: Partial<Record<Kind, { quiet: number; rush: number }>> = {
  HSR: { quiet: 2, rush: 2 },
  IC: { quiet: 1, rush: 3 },
  P: { quiet: 2, rush: 4 },
  S: { quiet: 1, rush: 2 },
};

export const usualOccupancy = ({ line, day }: Run, { departure }: RunStop) => {
  const isRush = !isWeekend(day) && rushHours.includes(new Date(departure).getUTCHours());
  return levels[line.kind]?.[isRush ? 'rush' : 'quiet'] ?? 0;
};
