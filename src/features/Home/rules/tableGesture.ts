import type { Location } from '@/features/RoutePlanner/records';
import type { Point, SavedLocation } from '../records';
import { cellAt, isInOptionsZone, type TableLayout } from './tableLayout';

/** A finger that ends no further than this from where it began has tapped. */
const IS_TOUCH_MOVE_DISTANCE = 25;

export type TableGesture =
  | { kind: 'options' | 'press'; tile: SavedLocation }
  | { kind: 'swipe'; departure: Location; destination: Location };

/** What the traveller means by a touch between two points of the table, if anything. */
export function readGesture(layout: TableLayout, start: Point, end: Point): TableGesture | undefined {
  const from = cellAt(layout, start);
  const to = cellAt(layout, end);
  if (!to) return undefined;

  const isMove = Math.max(Math.abs(end.x - start.x), Math.abs(end.y - start.y)) > IS_TOUCH_MOVE_DISTANCE;
  if (!isMove && isInOptionsZone(to, end)) return { kind: 'options', tile: to.tile };
  if (from === to) return { kind: 'press', tile: to.tile };

  const departure = from?.tile.location;
  const destination = to.tile.location;
  return departure && destination && { kind: 'swipe', departure, destination };
}
