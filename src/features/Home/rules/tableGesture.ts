import type { Location } from '@/features/RoutePlanner/records';
import type { Point, SavedLocation } from '../records';
import { getCurrentTouchItem, getOptionOwner, type TableLayout } from './tableLayout';

/** A finger that ends no further than this from where it began has tapped. */
const IS_TOUCH_MOVE_DISTANCE = 25;

export type TableGesture =
  | { kind: 'options' | 'press'; tile: SavedLocation }
  | { kind: 'swipe'; departure: Location; destination: Location };

type TouchedTiles = Record<'startItem' | 'releasedItem' | 'optionsOwner', SavedLocation | undefined>;

function handleClickEvent({ startItem, releasedItem, optionsOwner }: TouchedTiles): TableGesture | undefined {
  if (optionsOwner) return { kind: 'options', tile: optionsOwner };
  return releasedItem && releasedItem === startItem ? { kind: 'press', tile: releasedItem } : undefined;
}

function handleSwipeEvent({ startItem, releasedItem }: TouchedTiles): TableGesture | undefined {
  const departure = startItem?.location;
  const destination = releasedItem?.location;
  return departure && destination && { kind: 'swipe', departure, destination };
}

/** What the traveller means by a touch between two points of the table, if anything. */
export function readGesture(layout: TableLayout, start: Point, end: Point): TableGesture | undefined {
  const isMove = Math.max(Math.abs(end.x - start.x), Math.abs(end.y - start.y)) > IS_TOUCH_MOVE_DISTANCE;
  const touched = {
    startItem: getCurrentTouchItem(layout, start),
    releasedItem: getCurrentTouchItem(layout, end),
    optionsOwner: isMove ? undefined : getOptionOwner(layout, end),
  };
  return handleClickEvent(touched) ?? handleSwipeEvent(touched);
}
