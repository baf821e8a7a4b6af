import { spacing } from '@/designSystem/theme/spacing';
import type { Point, SavedLocation } from '../records';

export const MARGIN_TOUCH_TABLE = spacing['spacing-06'];
export const TILE_GAP = spacing['spacing-03'];
/** How much of a tile's right end opens its options. */
export const OPTIONS_BUTTON_SIZE = 35;
const ITEM_HEIGHT = { regular: 56, low: 48 };
const LOW_SCREEN_BELOW = 667;

/** The room of one tile, with the gap below it. Tiles are drawn and touched by the same cells. */
export type Cell = Point & { width: number; height: number; tile: SavedLocation };

export type TableLayout = { width: number; height: number; cells: readonly Cell[] };

type Size = { width: number; height: number };

/** Two tiles a row; a last one that is left over has its row to itself. */
const getSizeForItems = (tiles: readonly SavedLocation[], { width, height }: Size) =>
  tiles.map((tile, position) => {
    const isAlone = position % 2 === 0 && position === tiles.length - 1;
    return { tile, width: isAlone ? width : width / 2, height };
  });

export function getItemsLayouts(tiles: readonly SavedLocation[], screen: Size): TableLayout {
  const width = screen.width - 2 * MARGIN_TOUCH_TABLE;
  const height = (screen.height >= LOW_SCREEN_BELOW ? ITEM_HEIGHT.regular : ITEM_HEIGHT.low) + TILE_GAP;
  const cells = getSizeForItems(tiles, { width, height }).map((sized, position) => ({
    ...sized,
    x: ((position % 2) * width) / 2,
    y: Math.floor(position / 2) * height,
  }));
  return { width, height: Math.ceil(tiles.length / 2) * height, cells };
}

const isBetween = (value: number, start: number, length: number) => value > start && value < start + length;

export const isTouchedWithinContainer = ({ width, height }: TableLayout, { x, y }: Point): boolean =>
  isBetween(x, 0, width) && isBetween(y, 0, height);

const holds = (cell: Cell, { x, y }: Point) =>
  isBetween(x, cell.x, cell.width) && isBetween(y, cell.y, cell.height);

export const getCurrentTouchItem = ({ cells }: TableLayout, point: Point): SavedLocation | undefined =>
  cells.find((cell) => holds(cell, point))?.tile;

/** The tile whose options a touch at this point asks for. */
export const getOptionOwner = ({ cells }: TableLayout, point: Point): SavedLocation | undefined =>
  cells.find((cell) => holds(cell, point) && point.x > cell.x + cell.width - OPTIONS_BUTTON_SIZE)?.tile;

const centreOf = ({ x, y, width, height }: Cell): Point => ({ x: x + width / 2, y: y + height / 2 });

/** The drag that the tutorial shows: from the first to the last tile with a place, once there are two. */
export function getTutorialDrag({
  cells,
}: TableLayout): Record<'startPosition' | 'endPosition', Point> | undefined {
  const [first, ...others] = cells.filter(({ tile }) => tile.location);
  const last = others.at(-1);
  return first && last && { startPosition: centreOf(first), endPosition: centreOf(last) };
}
