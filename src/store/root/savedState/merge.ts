import { isSame } from '@/utils/value';
import { type Field, travellerIn, type Values, valuesOf } from './fields';

/** What this run has now, what is saved now, and what both of them began with. */
type Sides<Value> = { base: Value; ours: Value; saved: Value };

/** The side that changed. When both did, ours is the later word; but a removal can't mean what it never saw. */
function choose({ base, ours, saved }: Sides<unknown>): unknown {
  if (isSame(base, saved) || isSame(ours, saved)) return ours;
  return isSame(base, ours) || ours === undefined ? saved : ours;
}

function mergeField({ entries }: Field, sides: Sides<unknown>): unknown {
  const haveBothChanged = !isSame(sides.base, sides.saved) && !isSame(sides.base, sides.ours);
  if (!entries || !haveBothChanged) return choose(sides);

  const [base, ours, saved] = [entries.of(sides.base), entries.of(sides.ours), entries.of(sides.saved)];
  const merged = new Map<string, unknown>();
  for (const key of new Set([...ours.keys(), ...saved.keys()])) {
    const entry = choose({ base: base.get(key), ours: ours.get(key), saved: saved.get(key) });
    if (entry !== undefined) merged.set(key, entry);
  }
  return entries.join(merged);
}

/**
 * Puts this run's changes together with what it did not know of: the record that it could not read so far, or
 * what another tab has saved. A value that stays ours stays the same object.
 */
export function merge({ base, ours, saved }: Sides<Values>): Values {
  const traveller = travellerIn(ours);
  const isSameTraveller = traveller === travellerIn(saved);
  // Somebody has signed in or out: all that is personal comes from the side where that happened. But a logout
  // can't mean a traveller whom it never saw.
  const isOurWord =
    traveller === undefined ? travellerIn(saved) === travellerIn(base) : traveller !== travellerIn(base);
  const newcomer = isOurWord ? ours : saved;

  return valuesOf([...ours.keys()], (field) =>
    field.isPersonal && !isSameTraveller
      ? newcomer.get(field)
      : mergeField(field, { base: base.get(field), ours: ours.get(field), saved: saved.get(field) }),
  );
}

type Change<Value> = { base: Value; before: Value; now: Value };

const heldAgainst = ({ base, before, now }: Change<unknown>) => (isSame(now, base) ? before : base);

function rebaseField({ entries }: Field, change: Change<unknown>): unknown {
  if (change.before === change.now || change.before === change.base) return change.base;
  if (!entries) return heldAgainst(change);

  const [base, before, now] = [entries.of(change.base), entries.of(change.before), entries.of(change.now)];
  for (const key of new Set([...before.keys(), ...now.keys()])) {
    const entry = heldAgainst({ base: base.get(key), before: before.get(key), now: now.get(key) });
    if (entry === undefined) base.delete(key);
    else base.set(key, entry);
  }
  return entries.join(base);
}

/**
 * The base after a change. One that takes back an unsaved change, as a logout does a login, would look like
 * none at all, and the record would have its way: it is held against the value that it took back.
 */
export const rebase = ({ base, before, now }: Change<Values>): Values =>
  valuesOf([...base.keys()], (field) =>
    rebaseField(field, { base: base.get(field), before: before.get(field), now: now.get(field) }),
  );
