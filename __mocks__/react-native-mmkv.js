// The phone's storage, kept in memory: tests run without a phone.
const stores = new Map();

const createMMKV = ({ id }) => {
  if (!stores.has(id)) stores.set(id, new Map());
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
};
