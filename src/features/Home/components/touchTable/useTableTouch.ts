import { useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, type GestureResponderHandlers } from 'react-native';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import type { Point, SavedLocation } from '../../records';
import { getCurrentTouchItem, isTouchedWithinContainer, type TableLayout } from '../../rules/tableLayout';

type Touch = { startPosition: Point; startItem?: SavedLocation; currentItem?: SavedLocation };

type Listeners = {
  onTouchChange: (isTouched: boolean) => void;
  onRelease: (start: Point, end: Point) => void;
};

/**
 * Follows a finger over the table. `touch` changes only when it reaches another tile; the moves in between go
 * to `currentPosition`, and draw nothing but the line.
 */
export function useTableTouch(layout: TableLayout, { onTouchChange, onRelease }: Listeners) {
  const [touch, setTouch] = useState<Touch>();
  const [currentPosition] = useState(() => new Animated.ValueXY());
  // Events can follow each other faster than the table is drawn.
  const latest = useRef<Touch>(undefined);
  const corner = useRef<Point>({ x: 0, y: 0 });

  const change = (next: Touch | undefined) => {
    latest.current = next;
    setTouch(next);
  };
  const end = () => {
    change(undefined);
    onTouchChange(false);
  };
  // Android tells a moving finger's location within whatever lies under it, so the page's is used.
  const pointOf = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): Point => ({
    x: pageX - corner.current.x,
    y: pageY - corner.current.y,
  });

  const onPanResponderGrantHandler = ({
    nativeEvent: { pageX, pageY, locationX, locationY },
  }: GestureResponderEvent) => {
    const start = { x: locationX, y: locationY };
    const tile = getCurrentTouchItem(layout, start);
    corner.current = { x: pageX - locationX, y: pageY - locationY };
    triggerHaptic(HapticEvents.HS_TOUCH_TABLE_TILE);
    currentPosition.setValue(start);
    change({ startPosition: start, startItem: tile, currentItem: tile });
    onTouchChange(true);
    // Holds off Android's scroll view at once: a fast drag is under way before the screen has locked it.
    return true;
  };

  const onPanResponderMoveHandler = (event: GestureResponderEvent) => {
    const point = pointOf(event);
    if (!latest.current || !isTouchedWithinContainer(layout, point)) return;
    currentPosition.setValue(point);
    const tile = getCurrentTouchItem(layout, point);
    if (tile === latest.current.currentItem) return;
    if (tile) triggerHaptic(HapticEvents.HS_TOUCH_TABLE_TILE);
    change({ ...latest.current, currentItem: tile });
  };

  const onPanResponderReleaseHandler = (event: GestureResponderEvent) => {
    // A browser would follow the tap with a click on whatever the tap has opened.
    event.preventDefault();
    const start = latest.current?.startPosition;
    end();
    if (start) onRelease(start, pointOf(event));
  };

  const handlers: GestureResponderHandlers = {
    onStartShouldSetResponder: () => true,
    onResponderGrant: onPanResponderGrantHandler,
    onResponderMove: onPanResponderMoveHandler,
    onResponderRelease: onPanResponderReleaseHandler,
    onResponderTerminate: end,
  };

  return { touch, currentPosition, handlers };
}
