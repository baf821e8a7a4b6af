import { storage } from '@/platform/storage';
import { isRecord, readNumber } from '@/utils/read';
import { isSame } from '@/utils/value';
import { bySlice, type Field, travellerIn, type Values, valueIn, valuesOf } from './fields';
import { type ReadTexts, storedJson } from './storedJson';
import { storedPieces } from './storedPieces';

/*
 * Under "root" lies { version, <slice>: { <field>: value } }. A field that is kept apart lies under
 * "root.<slice>.<field>": a secret as { traveller, value }, a large one in pieces.
 */
export const recordKey = 'root';

/**
 * Goes up when a field changes its meaning; a new field needs none, since what an older app does not know is
 * left as it is.
 */
const version = 1;

/** The saved record, with what is kept apart. */
export function savedRecord(fields: readonly Field[], report: (failure: unknown) => void) {
  const reportDamage = (name: string) => report(`${name} is damaged`);
  const root = storedJson(storage, recordKey, () => reportDamage(recordKey));
  const apart = fields.flatMap((field) => {
    if (!field.place) return [];
    const key = `${recordKey}.${field.slice}.${field.name}`;
    const onDamage = () => reportDamage(key);
    const isLarge = field.place === storage;
    const json = isLarge ? storedPieces(key, field, onDamage) : storedJson(field.place, key, onDamage);
    return { field, json };
  });
  type Part = (typeof apart)[number];

  /**
   * A secret that the phone refuses from the first costs only itself. It may be damaged for good, or out of reach
   * for a while, which nobody can tell: so it stays where it is until this run has a newer word on it.
   */
  async function readPart({ field, json }: Part, texts?: ReadTexts) {
    try {
      return { field, json, held: await json.read(texts) };
    } catch (failure) {
      if (field.place === storage || json.isKnown()) throw failure;
      report(failure);
      return { field, json, isRefused: true };
    }
  }

  let hasRead = false;

  /** Reads all of it, or fails. Only with its answer can one write. Where the record is silent, `known` holds. */
  return async function read(known: Values) {
    // The traveller waits for the first reading.
    const texts = hasRead ? undefined : await storage.getAll(recordKey);
    const record = await root.read(texts);
    const parts = await Promise.all(apart.map((part) => readPart(part, texts)));
    hasRead = true;
    const savedVersion = readNumber(record?.version) ?? version;

    const check = (field: Field, saved: unknown) => {
      if (saved === undefined) return known.get(field);
      const sound = field.read(saved);
      if (sound !== saved) reportDamage(`${recordKey}.${field.slice}.${field.name}`);
      return sound === undefined ? known.get(field) : sound;
    };
    for (const { slice } of fields)
      if (record && slice in record && !isRecord(record[slice])) reportDamage(`${recordKey}.${slice}`);

    const values = new Map(valuesOf(fields, (field) => check(field, valueIn(record, field))));
    for (const { field, held, isRefused } of parts) {
      // The secure store outlives an installation, and an app can be killed between two writes: what lies
      // apart counts only beside a record, and only for the traveller of that record.
      if (!record || isRefused) continue;
      const counts = held && (!field.isPersonal || held.traveller === travellerIn(values));
      values.set(field, counts ? check(field, held.value) : field.initial);
    }

    /** Whether what comes next is newer than anything that can lie apart. */
    const hasNewsOf = (field: Field, next: Values) =>
      !isSame(next.get(field), values.get(field)) ||
      (field.isPersonal && travellerIn(next) !== travellerIn(values));

    /** The record decides: what it will need is written before it, what it no longer needs is removed after. */
    async function write(next: Values): Promise<void> {
      if (savedVersion > version) throw new Error('A newer version of the app has written the record');
      const isEmpty = (field: Field) => isSame(next.get(field), field.initial);
      const unneeded = [];
      for (const { field, json, held, isRefused } of parts) {
        if (isRefused && !hasNewsOf(field, next)) continue;
        const [traveller, value] = [field.isPersonal ? travellerIn(next) : undefined, next.get(field)];
        if (held && held.traveller === traveller && held.value === value) continue;
        if (isEmpty(field)) unneeded.push(json);
        else await json.write({ traveller, value });
      }
      const inRecord = valuesOf(fields, (field) => (field.place ? undefined : next.get(field)));
      await root.write(bySlice(inRecord, { ...record, version }));
      for (const json of unneeded) await json.remove();
    }

    const hasAll = parts.every(({ isRefused }) => !isRefused);
    return { isMissing: !record, hasAll, values: values as Values, write };
  };
}
