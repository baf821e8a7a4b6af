import type { KeptField } from '@/store/kept';
import type { SavedState } from '@/store/restore';
import { type Fields, readFields } from '@/utils/read';

/** What each slice keeps, by the slice's name. */
export type KeptBySlice = Readonly<Record<string, Readonly<Record<string, KeptField<unknown>>>>>;

export type Field = KeptField<unknown> & { slice: string; name: string; initial: unknown };

/** A value for each kept field. */
export type Values = ReadonlyMap<Field, unknown>;

/** A field's value in the store's state or in the saved record, which are laid out alike. */
export const valueIn = (state: unknown, { slice, name }: Pick<Field, 'slice' | 'name'>): unknown =>
  readFields(readFields(state)[slice])[name];

export const listFields = (kept: KeptBySlice, initialState: unknown): Field[] =>
  Object.entries(kept).flatMap(([slice, fields]) =>
    Object.entries(fields).map(([name, field]) => ({
      ...field,
      slice,
      name,
      initial: valueIn(initialState, { slice, name }),
    })),
  );

export const valuesOf = (fields: readonly Field[], pick: (field: Field) => unknown): Values =>
  new Map(fields.map((field) => [field, pick(field)]));

/** Lays values out by slice, over what is there already. */
export function bySlice(values: Iterable<readonly [Field, unknown]>, under: Fields = {}): SavedState {
  const slices = { ...under };
  for (const [{ slice, name }, value] of values)
    slices[slice] = { ...readFields(slices[slice]), [name]: value };
  return slices as SavedState;
}

/** Whose the personal fields are; nobody's when nobody is signed in. */
export function travellerIn(values: Values): string | undefined {
  for (const [field, value] of values) if (field.travellerOf) return field.travellerOf(value);
  return undefined;
}
