/*
 * Readers for what comes from outside, such as a service's answer. None of them fails: what is not of the
 * kind asked for counts as missing, so that an odd field costs only that field.
 */

/** A record whose members are still to be read. */
export type Fields = Readonly<Record<string, unknown>>;

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** What is no record has no members. */
export const readFields = (value: unknown): Fields => (isRecord(value) ? value : {});

/** A number counts as its digits: platform 5 is platform "5". */
export const readText = (value: unknown): string | undefined =>
  typeof value === 'string' || Number.isFinite(value) ? String(value) : undefined;

/** Digits count as their number. */
export function readNumber(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined;
}

export const readFlag = (value: unknown): boolean | undefined =>
  typeof value === 'boolean' ? value : undefined;

export const readOneOf = <const Known>(value: unknown, known: readonly Known[]): Known | undefined =>
  known.find((one) => one === value);

/** The entries of a list, without those that their reader can make nothing of. */
export const readList = <Entry>(
  value: unknown,
  readEntry: (entry: unknown) => Entry | null | undefined,
): Entry[] =>
  Array.isArray(value) ? value.map((entry) => readEntry(entry)).filter((entry) => entry != null) : [];

/** The records of a list, without those that their reader can make nothing of. */
export const readRecords = <Entry>(
  value: unknown,
  readEntry: (entry: Fields) => Entry | null | undefined,
): Entry[] => readList(value, (entry) => (isRecord(entry) ? readEntry(entry) : undefined));
