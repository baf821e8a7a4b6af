/** As a list's filter: keeps the first of equal values. */
export const unique = <Value>(value: Value, position: number, list: readonly Value[]): boolean =>
  list.indexOf(value) === position;
