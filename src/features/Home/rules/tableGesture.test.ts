import { place } from '@catalogue/examples/places';
import type { SavedLocation } from '../records';
import { readGesture } from './tableGesture';
import { getItemsLayouts, getTutorialDrag } from './tableLayout';

const tile = (id: string): SavedLocation => ({ id, index: 0, name: id, location: place(id) });
const emptyHome: SavedLocation = { id: 'HOME', index: 0, template: 'HOME' };

// 300 wide, rows of 64:   HOME A   /   B C   /   D
const tiles = [emptyHome, tile('A'), tile('B'), tile('C'), tile('D')];
const screen = { width: 348, height: 800 };

function meaning([x, y, endX = x, endY = y]: [number, number, number?, number?], height = screen.height) {
  const gesture = readGesture(getItemsLayouts(tiles, { ...screen, height }), { x, y }, { x: endX, y: endY });
  if (gesture?.kind === 'swipe') return `${gesture.departure.name} to ${gesture.destination.name}`;
  return gesture && `${gesture.kind} ${gesture.tile.id}`;
}

test.each<[string, Parameters<typeof meaning>[0], string | undefined]>([
  ['a tap low in the second row', [50, 118], 'press B'],
  ['a tap low in the third row', [50, 182], 'press D'],
  ['a tap where a lone tile has no options', [140, 150], 'press D'],
  ['a tap on the dots of an empty tile', [140, 20], 'options HOME'],
  ['a slip from the neighbour onto the dots', [160, 90, 140, 90], 'options B'],
  ['a long move that ends on the own dots', [50, 90, 140, 90], 'press B'],
  ['a drag into the third row', [200, 20, 50, 150], 'A to D'],
  ['a drag that ends on dots', [50, 150, 290, 90], 'D to C'],
  ['a drag from an empty tile', [50, 20, 200, 20], undefined],
  ['a drag to an empty tile', [200, 20, 50, 20], undefined],
  ['a drag off the table', [200, 20, 200, 200], undefined],
])('%s', (_, touch, expected) => {
  expect(meaning(touch)).toBe(expected);
});

test('a low screen has lower rows', () => {
  expect(meaning([50, 118], 640)).toBe('press D');
});

test('the tutorial leads from the first to the last tile with a place, and needs two', () => {
  const dragOn = (shown: SavedLocation[]) => getTutorialDrag(getItemsLayouts(shown, screen));
  expect(dragOn(tiles)).toEqual({ startPosition: { x: 225, y: 32 }, endPosition: { x: 150, y: 160 } });
  expect(dragOn(tiles.slice(0, 2))).toBeUndefined();
});
