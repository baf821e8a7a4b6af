/** Where a text lies, in points. */
export type Place = {
  text: string;
  x: number;
  y: number;
  width: number;
  height: number;
  /** Known on phones. */
  lines?: number;
};

/** A narrow screen with large letters is the hardest to lay out. It is as high as the longest story. */
export const screen = { width: 320, height: 10_000, fontScale: 1.5 };

/** Two looks in a row that see the same: what moves has come to rest. */
export async function atRest(look: () => Place[] | Promise<Place[]>): Promise<Place[]> {
  for (let before = ''; ; ) {
    const places = await look();
    const now = JSON.stringify(places);
    if (now === before) return places;
    before = now;
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
}
