/**
 * The entries of a list that can be read: one whose formatter fails costs only itself. When all fail, so does
 * the list, for an empty one would tell the traveller that there is nothing.
 */
export function readableEntries<Entry>(list: unknown, format: (entry: unknown) => Entry): Entry[] {
  if (!Array.isArray(list)) throw new Error('The planner sent no list');
  const failures: unknown[] = [];
  const entries = list.flatMap((entry) => {
    try {
      return [format(entry)];
    } catch (failure) {
      failures.push(failure);
      return [];
    }
  });
  if (entries.length === 0 && failures.length > 0) throw failures[0];
  return entries;
}
