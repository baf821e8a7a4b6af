import { storage } from '@/platform/storage';
import type { KeptField } from '@/store/kept';
import { randomId } from '@/utils/randomId';
import { type Fields, isRecord } from '@/utils/read';
import { isSame } from '@/utils/value';
import { parseRecord, type ReadTexts, storedJson } from './storedJson';

/** A browser takes as long for one as for many, but a phone has no room for the pictures of all at once. */
const LOT = 50;

const inOnePiece: NonNullable<KeptField<unknown>['entries']> = {
  of: (value) => new Map([['all', value]]),
  join: (entries) => entries.get('all'),
};

/**
 * Serves as `storedJson` does, for a value as large as pictures. Under its key lies a list, { traveller, names },
 * which names a piece for each entry. A piece never changes: one that is known is not read again, and a change of
 * one entry writes one piece. The list is written after the pieces that it names, and before others are removed,
 * so that it always holds.
 */
export function storedPieces(
  key: string,
  { entries = inOnePiece }: KeptField<unknown>,
  onDamage: () => void,
) {
  const list = storedJson(storage, key, onDamage);
  const prefix = `${key}/`;
  /** By name, all that lie there: what a killed app has left too, and undefined for a damaged one. */
  let pieces = new Map<string, unknown>();
  let isRead = false;
  let known: { names: Fields; held?: Fields } = { names: {} };

  async function readPieces(texts?: ReadTexts): Promise<void> {
    const found = [...(texts ?? (await storage.getAll(prefix)))].filter(([name]) => name.startsWith(prefix));
    const read = found.map(([path, text]) => {
      const name = path.slice(prefix.length);
      return [name, pieces.get(name) ?? parseRecord(text ?? '')?.entry] as const;
    });
    pieces = new Map(read);
    isRead = true;
  }

  /** Writes or removes those pieces. */
  async function change(changed: readonly string[], textOf: (name: string) => string | null): Promise<void> {
    for (let first = 0; first < changed.length; first += LOT) {
      const lot = changed.slice(first, first + LOT);
      await storage.setAll(new Map(lot.map((name) => [prefix + name, textOf(name)])));
    }
  }

  async function removeAllBut(names: Fields): Promise<void> {
    const needed = new Set(Object.values(names));
    const unneeded = [...pieces.keys()].filter((name) => !needed.has(name));
    await change(unneeded, () => null);
    for (const name of unneeded) pieces.delete(name);
  }

  return {
    isKnown: list.isKnown,

    async read(texts?: ReadTexts): Promise<Fields | undefined> {
      const saved = await list.read(texts);
      if (!isRead) await readPieces(texts);
      if (!isRecord(saved?.names)) {
        known = { names: {} };
        return undefined;
      }
      if (saved.names === known.names) return known.held;

      const names = Object.entries(saved.names) as [id: string, name: string][];
      if (names.some(([, name]) => !pieces.has(name))) await readPieces();
      const sound = names.filter(([, name]) => pieces.get(name) !== undefined);
      if (sound.length < names.length) onDamage();
      const value = entries.join(new Map(sound.map(([id, name]) => [id, pieces.get(name)])));
      known = { names: saved.names, held: { traveller: saved.traveller, value } };
      return known.held;
    },

    async write({ traveller, value }: Fields): Promise<void> {
      // What a failed write has left would fill a disk that is nearly full, a little more at each try.
      await removeAllBut(known.names);
      const names: Record<string, string> = {};
      const added: string[] = [];
      for (const [id, entry] of entries.of(value)) {
        const last = String(known.names[id]);
        const name = isSame(pieces.get(last), entry) ? last : randomId();
        if (name !== last) added.push(name);
        // The entry itself, so that it is known at a glance the next time; and before it is written, since a write
        // that fails can leave some behind.
        pieces.set(name, entry);
        names[id] = name;
      }
      await change(added, (name) => JSON.stringify({ entry: pieces.get(name) }));
      await list.write({ traveller, names });
      known = { names, held: { traveller, value } };
      await removeAllBut(names);
    },

    async remove(): Promise<void> {
      await list.remove();
      known = { names: {} };
      await removeAllBut({});
    },
  };
}
