import { storage } from '@/platform/storage';
import { isRecord, readNumber } from '@/utils/read';
import { isSame } from '@/utils/value';
import { bySlice, type Field, travellerIn, type Values, valueIn, valuesOf } from './fields';
import { storedJson } from './storedJson';
import { storedPieces } from './storedPieces';

/*
 * Under "root" lies { version, <slice>: { <field>: value } }. A field that is kept apart lies under
 * "root.<slice>.<field>": a secret as { traveller, value }, a large one in pieces.
 */
export const recordKey = 'root';

/**
 * Goes up when a field changes its meaning; a new field needs none, since what an older app does not know is
 * left as it is. Records from before there were versions hold whole slices: their kept fields are taken.
 */
const version = 1;

/** The saved record, with what is kept apart. */
export function savedRecord(fields: readonly Field[], reportDamage: (name: string) => void) {
  const root = storedJson(storage, recordKey, () => reportDamage(recordKey));
  const apart = fields.flatMap((field) => {
    if (!field.place) return [];
    const key = `${recordKey}.${field.slice}.${field.name}`;
    const onDamage = () => reportDamage(key);
    const isLarge = field.place === storage;
    const json = isLarge ? storedPieces(key, field, onDamage) : storedJson(field.place, key, onDamage);
    return { field, json };
  });

  let hasRead = false;

  /** Reads all of it, or fails. Only with its answer can one write. Where the record is silent, `known` holds. */
  return async function read(known: Values) {
    // The traveller waits for the first reading.
    const texts = hasRead ? undefined : await storage.getAll(recordKey);
    const record = await root.read(texts);
    const parts = await Promise.all(
      apart.map(async (part) => ({ ...part, held: await part.json.read(texts) })),
    );
    hasRead = true;
    const savedVersion = readNumber(record?.version) ?? 0;

    const check = (field: Field, saved: unknown) => {
      if (saved === undefined) return known.get(field);
      const sound = field.read(saved);
      if (sound !== saved) reportDamage(`${recordKey}.${field.slice}.${field.name}`);
      return sound === undefined ? known.get(field) : sound;
    };
    for (const { slice } of fields)
      if (record && slice in record && !isRecord(record[slice])) reportDamage(`${recordKey}.${slice}`);

    const values = new Map(valuesOf(fields, (field) => check(field, valueIn(record, field))));
    for (const { field, held } of parts) {
      // The secure store outlives an installation, and an app can be killed between two writes: what lies
      // apart counts only beside a record, and only for the traveller of that record.
      if (!record || valueIn(record, field) !== undefined) continue;
      const counts = held && (!field.isPersonal || held.traveller === travellerIn(values));
      values.set(field, counts ? check(field, held.value) : field.initial);
    }

    /** The record decides: what it will need is written before it, what it no longer needs is removed after. */
    async function write(next: Values): Promise<void> {
      if (savedVersion > version) throw new Error('A newer version of the app has written the record');
      const isEmpty = (field: Field) => isSame(next.get(field), field.initial);
      const unneeded = [];
      for (const { field, json, held } of parts) {
        const [traveller, value] = [field.isPersonal ? travellerIn(next) : undefined, next.get(field)];
        if (held && !held.isOutdated && held.traveller === traveller && held.value === value) continue;
        if (isEmpty(field)) unneeded.push(json);
        else await json.write({ traveller, value });
      }
      const inRecord = valuesOf(fields, (field) => (field.place ? undefined : next.get(field)));
      await root.write(bySlice(inRecord, savedVersion === version ? record : { version }));
      for (const json of unneeded) await json.remove();
    }

    return { isMissing: !record, values: values as Values, write };
  };
}
