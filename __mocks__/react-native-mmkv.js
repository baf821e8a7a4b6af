// The phone's storage, kept in memory: tests run without a phone.
const stores = new Map();
/** Those whose checksum is wrong. They are emptied when they are opened, unless they are to be recovered. */
const spoiled = new Set();

const createMMKV = ({ id, recoveryStrategy }) => {
  const isLost = spoiled.delete(id) && recoveryStrategy !== 'recover-on-error';
  if (isLost || !stores.has(id)) stores.set(id, new Map());
  const texts = stores.get(id);
  return {
    getString: (key) => texts.get(key),
    getAllKeys: () => [...texts.keys()],
    set: (key, text) => void texts.set(key, text),
    remove: (key) => texts.delete(key),
    clearAll: () => texts.clear(),
  };
};

module.exports = {
  createMMKV,
  deleteMMKV: (id) => stores.delete(id),
  existsMMKV: (id) => stores.has(id),
  /**
   * A wrong byte behind these words, as after a crash. Sixteen signs are illegible then, since each block is deciphered
   * by the one before. Where a length is hit, there are also keys that nobody has written, without a value.
   */
  damage: (id, words) => {
    const texts = stores.get(id);
    const [key, text] = [...texts].find((entry) => entry[1].includes(words));
    const start = text.indexOf(words) + words.length;
    texts.set(key, text.slice(0, start) + '\uFFFD'.repeat(16) + text.slice(start + 16));
    texts.set(`${key}\uFFFD`, undefined);
    spoiled.add(id);
  },
};
