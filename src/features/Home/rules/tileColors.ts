/** What a table of tiles goes by. No screen shows it. */
export const ITEMS_TYPES = { home: 'home', work: 'work', fav: 'favorite' } as const;

export const ITEMS_IDENTIFIERS = {
  home: 'home',
  work: 'work',
  favorite1: 'favorite1',
  favorite2: 'favorite2',
  favorite3: 'favorite3',
  favorite4: 'favorite4',
  addFavorite: 'addFavorite',
} as const;

type Palette = Record<'blueSlate' | 'endeavour' | 'orange', string>;

type Table = { colorMap: Palette; items: readonly { itemId?: string }[] };

/** A colour for each of one to six tiles, for a table in the palette's colours. */
export function getBackgroundColorForItems({ colorMap, items }: Table): string[] {
  const { blueSlate, endeavour, orange } = colorMap;
  const canAdd = items.some(({ itemId }) => itemId === ITEMS_IDENTIFIERS.addFavorite);
  const byCount = [
    [orange],
    [blueSlate, orange],
    [blueSlate, endeavour, orange],
    [blueSlate, endeavour, orange, blueSlate],
    [blueSlate, endeavour, endeavour, blueSlate, orange],
    [blueSlate, endeavour, endeavour, blueSlate, blueSlate, canAdd ? orange : endeavour],
  ];
  return byCount[items.length - 1] ?? [];
}
