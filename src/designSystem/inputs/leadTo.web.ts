import { moveFocus } from '@/platform/screenReader/moveFocus';
import type { leadTo as onPhones } from './leadTo';

/** In a window lower than the frame, the page scrolls too. The focus goes to the control of the row, if it has one. */
export const leadTo: typeof onPhones = ({ current }) => {
  const row: unknown = current;
  if (!(row instanceof HTMLElement)) return;
  row.scrollIntoView({ block: 'nearest' });
  moveFocus(row.tabIndex < 0 ? (row.querySelector('button') ?? row) : row);
};
