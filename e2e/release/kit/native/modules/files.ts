// Files that came with the app, by the hashes that the export gave them.
import { host } from '../host';

const loaded: string[] = [];

export const files = {
  ExpoAsset: { downloadAsync: (_uri: string, hash: string) => hash },
  ExpoFontLoader: {
    getLoadedFonts: () => [...loaded],
    loadAsync: (family: string, hash: string) => {
      loaded.push(family);
      host.loadFont(family, hash);
    },
  },
};
