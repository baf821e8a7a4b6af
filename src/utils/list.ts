/** As a list's filter: keeps the first of equal values. */
export const unique = <Value>(value: Value, position: number, list: readonly Value[]): boolean =>
  list.indexOf(value) === position;

export const without = <Value>(list: readonly Value[], value: Value): Value[] =>
  list.filter((other) => other !== value);

export const byId = <Entry extends { id: string | number }>(list: readonly Entry[]): Record<string, Entry> =>
  Object.fromEntries(list.map((entry) => [entry.id, entry]));
