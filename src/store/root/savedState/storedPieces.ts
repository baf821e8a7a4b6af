import { storage } from '@/platform/storage';
import type { KeptField } from '@/store/kept';
import { randomId } from '@/utils/randomId';
import { type Fields, isRecord } from '@/utils/read';
import { isSame } from '@/utils/value';
import { parseRecord, type ReadTexts, storedJson } from './storedJson';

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

  async function removeAllBut(names: Fields): Promise<void> {
    const needed = new Set(Object.values(names));
    for (const name of [...pieces.keys()].filter((one) => !needed.has(one))) {
      await storage.remove(prefix + name);
      pieces.delete(name);
    }
  }

  return {
    isKnown: list.isKnown,

    async read(texts?: ReadTexts): Promise<Fields | undefined> {
      const saved = await list.read(texts);
      if (!isRead) await readPieces(texts);
      if (!isRecord(saved?.names)) {
        known = { names: {} };
        // An older version has the value itself here.
        return saved && { ...saved, isOutdated: true };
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
      for (const [id, entry] of entries.of(value)) {
        const last = String(known.names[id]);
        const name = isSame(pieces.get(last), entry) ? last : randomId();
        if (name !== last) await storage.set(prefix + name, JSON.stringify({ entry }));
        // The entry itself, so that it is known at a glance the next time.
        pieces.set(name, entry);
        names[id] = name;
      }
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
