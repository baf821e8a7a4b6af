/** What to do on a key, by the browser's name of the key. */
export type KeyActions = Readonly<Record<string, () => void>>;

/** Properties that make an element answer to keys. Phones have their own ways, so there are none here. */
export const onKeys = (_actions: KeyActions): object => ({});
