// Files that came with the app. Android copies each into its cache before it can be used.
import { later } from '../engine';
import { host } from '../host';

const { cachedFiles } = host.disk;
const underWay = new Set<string>();
/** By these the export names its files. */
const hashes = new Map<string, string>();
const families: string[] = [];

async function copyToCache(file: string) {
  // Both write into the one file, and who reads it then finds half of it.
  if (underWay.has(file)) host.complain(`${file} is copied twice at the same time.`);
  underWay.add(file);
  await later();
  underWay.delete(file);
  cachedFiles.add(file);
}

export const files = {
  ExpoAsset: {
    downloadAsync: async (uri: string, hash: string, type: string) => {
      const file = uri.startsWith('file:') ? uri : `file:///cache/ExponentAsset-${hash}.${type}`;
      if (file !== uri && !cachedFiles.has(file)) await copyToCache(file);
      hashes.set(file, hash);
      return file;
    },
  },
  ExpoFontLoader: {
    getLoadedFonts: () => [...families],
    loadAsync: (family: string, file: string) => {
      families.push(family);
      host.loadFont(family, hashes.get(file) ?? '');
    },
  },
};
