import type { Texts } from '@/platform/storage/types';
import type { Check } from '@/utils/checks';
import { isRecord } from '@/utils/read';

/*
 * How a slice says, beside its reducer, what outlasts a run:
 *
 *   export const keptOfProfile: Kept<ProfileState> = {
 *     isOptInPromo: whole(isFlag),
 *     auth: personal(apartIn(secureStore, whole(orNull(isAuth)))),
 *   };
 *
 * A field that is not named is never written and begins every run with its initial value. What is kept must
 * come through JSON unchanged: no dates, no errors.
 */
export type Kept<State> = { readonly [Name in keyof State]?: KeptField<State[Name]> };

export type KeptField<Value> = {
  /** What is sound of a saved value: the value itself when all of it is, undefined when nothing is. */
  read(saved: unknown): Value | undefined;
  /** How a value that is made of entries is taken apart and put together. */
  entries?: { of(value: Value): Map<string, unknown>; join(entries: Map<string, unknown>): Value };
  place?: Texts;
  isPersonal?: boolean;
  travellerOf?(value: Value): string | undefined;
};

/** A value that stands or falls as one. */
export const whole = <Value>(check: Check<Value>): KeptField<Value> => ({
  read: (saved) => (check(saved) ? saved : undefined),
});

/** Entries by their keys. A bad one costs only itself, and two tabs may each change their own. */
export const recordOf = <Entry>(check: Check<Entry>): KeptField<Record<string, Entry>> => ({
  read(saved) {
    if (!isRecord(saved)) return undefined;
    const sound = Object.entries(saved).filter(([, entry]) => check(entry));
    const value = sound.length === Object.keys(saved).length ? saved : Object.fromEntries(sound);
    return value as Record<string, Entry>;
  },
  entries: {
    of: (value) => new Map(Object.entries(value)),
    join: (entries) => Object.fromEntries(entries) as Record<string, Entry>,
  },
});

/** A list of entries with ids. A bad one costs only itself, and two tabs may each change their own. */
export const listOf = <Entry>(check: Check<Entry>, idOf: (entry: Entry) => string): KeptField<Entry[]> => ({
  read(saved) {
    if (!Array.isArray(saved)) return undefined;
    return saved.every(check) ? saved : saved.filter(check);
  },
  entries: {
    of: (value) => new Map(value.map((entry) => [idOf(entry), entry])),
    join: (entries) => [...entries.values()] as Entry[],
  },
});

/**
 * Kept beside the record, and written only when it changes itself: a secret in `secureStore`, something as
 * large as pictures in `storage`, entry by entry. It comes back with the record, and never without it.
 */
export const apartIn = <Value>(place: Texts, field: KeptField<Value>): KeptField<Value> => ({
  ...field,
  place,
});

/**
 * Belongs to the traveller who is signed in. It is never mixed with another traveller's, and a tab that has
 * missed a logout can't bring it back.
 */
export const personal = <Value>(field: KeptField<Value>): KeptField<Value> => ({
  ...field,
  isPersonal: true,
});

/** The one field that says whose the personal fields are. */
export const namingTraveller = <Value>(
  field: KeptField<Value>,
  travellerOf: (value: Value) => string | undefined,
): KeptField<Value> => ({ ...personal(field), travellerOf });
